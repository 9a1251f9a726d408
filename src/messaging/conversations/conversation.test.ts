import moment from 'moment-timezone';
import { ana, ben, cleo, dan } from '../../models/examples';
import { groupJson, withBenJson } from '../examples';
import { Conversation } from './conversation';

const withBen = Conversation.parse(withBenJson);
const group = Conversation.parse(groupJson);

test.each<[string, object, string]>([
  ['a private one names the other person', withBenJson, 'Ben Holt'],
  [
    'the one with oneself names the user',
    { ...withBenJson, accountsCount: 1, lastMessageAuthor: ana },
    'Ana Roy (You)',
  ],
  ['a group of four names three', groupJson, 'Ben Holt, Cleo Diaz, Dan Falk and you'],
  ['a larger one counts the others', { ...groupJson, accountsCount: 7 }, 'Ben Holt, Cleo Diaz, Dan Falk and 4 others'],
  ['a given name stands for itself', { ...groupJson, conversationName: 'EMERG team' }, 'EMERG team'],
  ['a name of blanks is none', { ...groupJson, conversationName: '  ' }, 'Ben Holt, Cleo Diaz, Dan Falk and you'],
  ['a group that everybody has left', { ...groupJson, accountsCount: 1 }, 'Just you'],
])('%s', (_, json, title) => {
  expect(Conversation.parse(json).displayConversationTitle()).toBe(title);
});

const own = { lastMessageAuthor: ana };
const file = { attachments: [{ id: 1 }] };
test.each<[object, string]>([
  [withBenJson, 'Bed 12 is free'],
  [groupJson, 'Ben: Bed 12 is free'],
  [{ ...groupJson, lastMessageAuthor: { id: 2, lastName: 'Holt' } }, 'Holt: Bed 12 is free'],
  [{ ...withBenJson, ...own }, 'You: Bed 12 is free'],
  [{ ...withBenJson, ...file, messageType: 'urgent' }, 'Ben has sent a file'],
  [{ ...withBenJson, ...own, ...file }, 'You have sent a file'],
  [{ ...groupJson, messageType: 'joined' }, 'Ben Holt has been added to the conversation'],
  [{ ...groupJson, messageType: 'migrated' }, 'No message'],
])('preview %#', (json, preview) => {
  expect(Conversation.parse(json).textPreview).toBe(preview);
});

test('the service need not say that everything was read', () => {
  const read = (json: object) => Conversation.parse(json).read;
  expect([read({ unreadMessagesCount: 0 }), read({ unreadMessagesCount: 2 }), read({ read: true })]).toEqual([
    true,
    false,
    true,
  ]);
});

test('a mute that has run out is none, also when the record is older', () => {
  jest.useFakeTimers({ now: new Date('2026-03-02T12:00:00') });
  const muted = withBen.setNotificationsMuting(false, moment('2026-03-02T13:00:00'));
  expect([muted.notificationsOn, muted.mutedText]).toEqual([false, 'Disabled until 13:00']);
  expect(muted.set('mutedUntil', moment('2026-03-03T09:00:00')).mutedText).toBe('Disabled until tomorrow 09:00');
  jest.setSystemTime(new Date('2026-03-02T13:00:01'));
  expect([muted.notificationsOn, muted.mutedText]).toEqual([true, undefined]);
  expect(withBen.setNotificationsMuting(true).mutedText).toBe('Disabled until reactivation');
  jest.useRealTimers();
});

test('members come and go, the user is none of them, and the last administrator is known', () => {
  const ids = (conversation: Conversation) => conversation.conversationAccounts.map(({ id }) => id);
  expect(group.addConverser(ana).addConverser(ben)).toBe(group);
  expect(group.removeConverser(99)).toBe(group);
  expect(group.removeConverser(ben.id).accountsCount).toBe(3);
  const promoted = group.updateConverserAdminRight(ben.id, true);
  expect([ids(promoted), promoted.accountsCount, promoted.adminsCount]).toEqual([[cleo.id, dan.id, ben.id], 4, 3]);
  expect(group.updateConverserAdminRight(dan.id, false).isLastAdmin()).toBe(true);
  expect(ids(withBen.setAccounts([ana, ben]))).toEqual([ben.id]);
});
