import { setCurrentScene } from '../../../main/navigation/navigationState';
import { playService, signedInStore } from '../../../main/testing/service';
import { ana, ben, benJson, cleoJson } from '../../../models/examples';
import { groupJson, withBenJson } from '../../examples';
import { selectConversation } from '../../thread/threadActions';
import { Conversation } from '../conversation';
import { addConversation, conversationRead, getConversationById, quitConversation } from '../conversationsState';
import { membersChanged, messageArrived, stateChanged, titleTold } from './conversationsNews';

const service = playService();
const ONE = 'GET api/v2/conversations/7005';

let store: ReturnType<typeof signedInStore>;
beforeEach(() => {
  store = signedInStore();
  store.dispatch(addConversation(Conversation.parse({ ...withBenJson, unreadMessagesCount: 1 })));
  service.answers[ONE] = withBenJson;
});
const held = () => getConversationById(store.getState(), 7005);

const news = (fields: object = {}) =>
  Conversation.parse({
    conversationId: 7005,
    accountId: ana.id,
    authorAccountInfo: ben,
    messageType: 'normal',
    messageText: 'On my way',
    attachments: [],
    read: false,
    unreadUrgent: false,
    createdAt: '2026-03-02T15:00:00Z',
    ...fields,
  });

test.each<[string, object, { unread: number; notifying: number; urgent: boolean; read: boolean }]>([
  ['somebody writes', {}, { unread: 2, notifying: 3, urgent: false, read: false }],
  [
    'it is urgent',
    { unreadUrgent: true, messageType: 'urgent' },
    { unread: 2, notifying: 3, urgent: true, read: false },
  ],
  ['somebody joins', { messageType: 'joined' }, { unread: 2, notifying: 2, urgent: false, read: false }],
  ['the user writes elsewhere', { read: true }, { unread: 1, notifying: 2, urgent: false, read: true }],
])('the counts go on from those held when %s', (_, fields, { unread, notifying, urgent, read }) => {
  store.dispatch(messageArrived(news(fields)));
  expect(held()).toMatchObject({
    text: 'On my way',
    accountsCount: 2,
    conversationAccounts: [{ id: ben.id }],
    state: 'available',
    messagesCount: 43,
    unreadMessagesCount: unread,
    notificationMessagesCount: notifying,
    unreadUrgent: urgent,
    read,
  });
});

test('a message of the thread in view is not counted, one that comes behind another screen is, and those after it', () => {
  store.dispatch(conversationRead(7005));
  store.dispatch(selectConversation(7005));
  const counts = ['conversationThread', 'conversationDetails', 'conversationThread'].map((scene) => {
    store.dispatch(setCurrentScene(scene));
    store.dispatch(messageArrived(news()));
    return held()?.unreadMessagesCount;
  });
  expect(counts).toEqual([0, 1, 2]);
});

test('a text after a file is no file, also when the service says nothing of files', () => {
  const preview = (fields: object) => {
    store.dispatch(messageArrived(news(fields)));
    return held()?.textPreview;
  };
  expect(preview({ attachments: [{ id: 1 }] })).toBe('Ben has sent a file');
  expect(preview({ attachments: undefined })).toBe('On my way');
});

test.each([
  ['Bed 21', 'Bed 21', false],
  ['Bed 21', 'Bed 22', true],
  ['Bed 21', 'Ben Holt', true],
  [undefined, 'Ben Holt', false],
  [undefined, 'Bed 21', true],
])('a group called %s is loaded again when a notification calls it "%s": %s', (name, title, isLoaded) => {
  store.dispatch(addConversation(Conversation.parse({ ...groupJson, conversationName: name })));
  const notification = { id: '1', body: '', channelId: 'default', notificationType: 'conversation' } as const;
  store.dispatch(titleTold({ ...notification, targetId: '7003', title }));
  expect(service.lines()).toEqual(isLoaded ? ['GET api/v2/conversations/7003'] : []);
});

test('of two quick messages in a conversation that is still loading the second one shows', async () => {
  const [first, second] = ['Hello', 'Are you there?'].map((text) => ({ ...withBenJson, conversationId: 8, text }));
  service.answers['GET api/v2/conversations/8'] = second;
  const answer = service.hold('GET api/v2/conversations/8');
  for (const messageText of ['Hello', 'Are you there?'])
    store.dispatch(messageArrived(news({ conversationId: 8, messageText })));
  answer(first);
  await new Promise(setImmediate);
  expect(getConversationById(store.getState(), 8)?.text).toBe('Are you there?');
});

test('who was taken out and added again sees the conversation again', async () => {
  store.dispatch(quitConversation(7005));
  store.dispatch(membersChanged(7005, 3, [benJson, cleoJson]));
  await new Promise(setImmediate);
  expect(held()?.state).toBe('available');
});

test('members change but for the open thread, which hears of them by itself', () => {
  store.dispatch(membersChanged(7005, 3, [benJson, cleoJson]));
  expect(held()).toMatchObject({ accountsCount: 3, conversationAccounts: [{ id: 2 }, { id: 3 }] });
  store.dispatch(selectConversation(7005));
  store.dispatch(membersChanged(7005, 2, [benJson]));
  expect(held()?.accountsCount).toBe(3);
});

test('what another device has moved leaves or enters the list', async () => {
  store.dispatch(stateChanged(7005, 'archived', 'available'));
  expect(held()?.state).toBe('archived');
  service.answers['GET api/v2/conversations/8'] = { ...withBenJson, conversationId: 8 };
  store.dispatch(stateChanged(8, 'trashed', 'available'));
  store.dispatch(stateChanged(8, 'available', 'available'));
  await new Promise(setImmediate);
  expect(service.lines()).toEqual(['GET api/v2/conversations/8']);
});
