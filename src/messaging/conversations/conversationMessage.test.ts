import moment from 'moment-timezone';
import { ana, ben } from '../../models/examples';
import { messageJson } from '../examples';
import { ConversationMessage } from './conversationMessage';

const message = ConversationMessage.parse(messageJson);
const older = (minutes: number, fields: object = {}) =>
  message.merge({ createdAt: moment(messageJson.createdAt).subtract(minutes, 'minutes'), read: true, ...fields });

test.each<[string, ConversationMessage, { continues: boolean; time: boolean }]>([
  ['almost four hours older', older(239), { continues: true, time: false }],
  ['four hours older', older(240), { continues: false, time: true }],
  ['half a minute newer', older(-0.5), { continues: true, time: false }],
  ['two minutes newer', older(-2), { continues: false, time: true }],
  ['of somebody else', older(1, { authorAccountInfo: ana }), { continues: false, time: false }],
  ['the beginning', older(1, { messageType: 'created' }), { continues: false, time: false }],
])('after one that is %s', (_, neighbour, { continues, time }) => {
  expect(message.previousTo(neighbour)).toBe(continues);
  expect(message.displayAvatar(neighbour)).toBe(!continues);
  expect(message.displayTime(neighbour)).toBe(time);
});

test('the user has no name beside the own messages, and new ones are told from read ones', () => {
  const own = message.merge({ accountId: ana.id }).setMessageBySender(ana);
  expect([own.isOwner(), own.displayAuthorName(false), message.displayAuthorName(false)]).toEqual([true, false, true]);
  expect(message.displayAuthorName(true)).toBe(false);
  expect(message.displayNewMessageLabel(older(1), true)).toBe(true);
  expect(message.displayNewMessageLabel(older(1, { read: false }), true)).toBe(false);
  expect(own.setMessageBySender(ben).isOwner()).toBe(true);
});

test('only written words can be selected', () => {
  const selectable = (fields: object) => message.merge(fields).isSelectable();
  expect([
    selectable({}),
    selectable({ messageType: 'urgent', text: '' }),
    selectable({ messageType: 'left' }),
  ]).toEqual([true, false, false]);
});

test('either name of the id and of the text is read, and a missing list is empty', () => {
  const parsed = ConversationMessage.parse({ messageId: 12, id: 5, messageText: 'Hello', attachments: null });
  expect(parsed).toMatchObject({ id: 12, text: 'Hello', attachments: [], messageMentions: [] });
});
