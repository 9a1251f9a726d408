import { SocketService } from '../../main/sockets/SocketService';
import { ana, ben } from '../../models/examples';
import { MessagingSocket } from './MessagingSocket';

type Handler = Parameters<typeof SocketService.onEvent>[1];
let handlers: Record<string, Handler>;
beforeEach(() => {
  handlers = {};
  jest.spyOn(SocketService, 'onEvent').mockImplementation((event, handler) => {
    handlers[event] = handler;
    return () => {};
  });
  SocketService.channels.clear();
});

const message = { conversationId: 7, messageId: 9, messageType: 'urgent', messageText: 'Hello', handshake: 'a-1' };

test.each([
  ['somebody else', ben, { read: false, unreadUrgent: true }],
  ['the user', ana, { read: true, unreadUrgent: false }],
])('an urgent message of %s', (_, { id, firstName }, expected) => {
  const callback = jest.fn();
  MessagingSocket.connectConversationsListUpdate(ana, callback);
  handlers.list_new?.({ ...message, accountId: id, firstName });
  handlers.list_new?.({ ...message, conversationId: 0 });
  expect(callback.mock.calls).toEqual([[expect.objectContaining({ ...expected, accountId: ana.id, text: 'Hello' })]]);
});

test('a thread hears of its own conversation only, also where the event names none', () => {
  const [typing, added] = [jest.fn(), jest.fn()];
  MessagingSocket.connectTypingUpdate(typing, 7);
  MessagingSocket.connectConversationUpdate(ana, added, 7);
  const person = { accountId: ben.id, firstName: 'Ben', active: true };
  handlers.mess_typing?.(person, 'presence-messaging_conversation-8');
  expect(typing).not.toHaveBeenCalled();
  handlers.mess_typing?.(person, 'presence-messaging_conversation-7');
  expect(typing).toHaveBeenCalledWith(expect.objectContaining({ id: ben.id }), true);
  handlers.mess_new?.({ ...message, accountId: ana.id }, 'presence-messaging_conversation-7');
  const [received, handshake] = added.mock.lastCall ?? [];
  expect([received.isOwner(), received.id, handshake]).toEqual([true, 9, 'a-1']);
  expect(received.authorAccountInfo.isConfirmed).toBe(true);
});

test('the list keeps hearing who is there when a thread that asked first has closed', () => {
  MessagingSocket.joinConversationStatusChannels([1, 2], 7);
  MessagingSocket.joinMessagingStatusChannels([2, 3]);
  MessagingSocket.joinConversationStatusChannels([3], 7);
  MessagingSocket.leaveConversationStatusChannels(7);
  expect([...SocketService.channels.keys()]).toEqual(['presence-account_status-2', 'presence-account_status-3']);
});
