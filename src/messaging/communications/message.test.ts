import { ana } from '../../models/examples';
import { Comment } from './comment';
import { Folder } from './folder';
import { getMessageFolderBadges } from './list/folderBadges';
import { Message } from './message';
import { participantsText } from './participantsText';
import { plainText } from './plainText';

test('a row reads like the message that it opens', () => {
  const both = { archived: true, trashed: true, receiver: null };
  const account = { id: 7, firstName: 'Alma', lastName: 'Rivard' };
  const row = {
    ...both,
    lastComment: { id: 1, account },
    discussion: { id: 42, subject: 'Beds', acknowledgedCount: 0 },
  };
  const opened = {
    ...both,
    id: 42,
    topic: 'Beds',
    acknowledged_count: 0,
    acknowledgedCount: 5,
    last_comment: { account },
  };
  for (const message of [Message.parseRow(row), Message.parse(opened)]) {
    expect(message).toMatchObject({ id: 42, topic: 'Beds', archived: false, trashed: true, acknowledgedCount: 0 });
    expect(message.displayName).toBe('Alma Rivard');
  }
});

test('without a receiver, a message bears the name of who wrote last, as far as it is known', () => {
  expect(Message.parse({ lastComment: { account: { id: 3, lastName: 'Okafor' } } }).displayName).toBe('Okafor');
});

test('a recipient of an unknown kind is left out, never taken for a list', () => {
  const recipients = ['account', 'robot'].map((type) => ({ type, recipient: { id: 3 } }));
  expect(Message.parse({ recipients }).recipients.map(({ type }) => type)).toEqual(['account']);
});

test('a forward says so in the language of its reader', () => {
  const text = 'FYI **/ Début du message transféré ** Bed 4';
  expect(Comment.parse({ text }).text).toBe('FYI ** Beginning of the forwarded message ** Bed 4');
});

test.each([
  [2, ana.id, 'You and Luc Gagnon'],
  [2, 102, 'Luc Gagnon and you'],
  [5, ana.id, 'You and 4 others'],
  [5, 102, 'Luc Gagnon and 4 others'],
  [1, ana.id, ''],
])('between %i people, begun by %i: %s', (participants_count, id, text) => {
  const receiver = { id: 102, firstName: 'Luc', lastName: 'Gagnon' };
  expect(participantsText(Message.parse({ participants_count, receiver, discussion: { account: { id } } }), ana)).toBe(
    text,
  );
});

test('badges name the folders of a message, but not the one that is listed', () => {
  const emergency = new Folder({ id: 52, parentId: 51 });
  const protocols = new Folder({ id: 51, children: [emergency] });
  const shown = (folderId?: number, selected?: Folder) =>
    getMessageFolderBadges(new Message({ folderId }), [protocols], selected).map(({ id }) => id);
  expect([shown(52), shown(51), shown(52, protocols), shown(52, emergency), shown(9), shown()]).toEqual([
    [51, 52],
    [51],
    [52],
    [],
    [],
    [],
  ]);
});

test('a preview is one line without tags, also of what never ends', () => {
  expect(plainText('BP &lt; 90<br><b>falling</b>\n now')).toBe('BP < 90 falling now');
  expect(plainText(`<i>${'word '.repeat(100_000)}`, 9)).toBe('word word');
});
