import { act, renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { setTimezone } from '../../i18n';
import { setCurrentScene } from '../../main/navigation/navigationState';
import { dateTimezoneChanged } from '../../main/session/authenticationState';
import { playService, signedInStore } from '../../main/testing/service';
import { ana, benJson, cleoJson } from '../../models/examples';
import { Conversation } from '../conversations/conversation';
import { ConversationMessage } from '../conversations/conversationMessage';
import { addConversation, getConversationById, updateConversation } from '../conversations/conversationsState';
import { MessagingSocket } from '../conversations/MessagingSocket';
import { messageJson, withBenJson } from '../examples';
import { getConversationMessages, threadFetched, threadScrolled } from './conversationThreadState';
import { selectConversation } from './threadActions';
import { membersCameOrLeft, messageCame, useThreadNews } from './threadNews';

const service = playService();
const message = ConversationMessage.parse({ ...messageJson, read: false });

let store: ReturnType<typeof signedInStore>;
beforeEach(() => {
  store = signedInStore();
  store.dispatch(addConversation(Conversation.parse(withBenJson)));
  store.dispatch(selectConversation(7005));
});

test.each([
  ['in view is read', 'conversationThread', 0, false, message, true],
  ['under another screen stays new', 'conversationDetails', 0, false, message, false],
  ['below what one reads stays new', 'conversationThread', 0, true, message, false],
  ['after others that are new stays new with them', 'conversationThread', 2, false, message, false],
  ['as the echo of an own one reads all', 'conversationThread', 2, true, message.setMessageBySender(ana), true],
])('a message that comes to the thread %s', async (_case, scene, unreadMessagesCount, isUp, came, isRead) => {
  store.dispatch(updateConversation(Conversation.parse({ ...withBenJson, unreadMessagesCount })));
  store.dispatch(setCurrentScene(scene));
  store.dispatch(threadScrolled(isUp));
  store.dispatch(messageCame(7005, came));
  expect(getConversationMessages(store.getState())[0]?.read).toBe(isRead);
  await new Promise(setImmediate);
  expect(service.lines()).toEqual(isRead ? ['PATCH api/v2/conversations/7005/read'] : []);
});

test('what was written before the thread was let into its channel is loaded then', async () => {
  let answer = (_joined: boolean) => {};
  jest.spyOn(MessagingSocket, 'joinChannelConversation').mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const [before, after] = [jest.fn(), jest.fn()];
  const wrapper = ({ children }: { children: ReactNode }) => createElement(Provider, { store, children });
  const { rerender } = renderHook(({ refresh }: { refresh: () => void }) => useThreadNews(7005, refresh), {
    initialProps: { refresh: before },
    wrapper,
  });
  rerender({ refresh: after });
  await act(async () => answer(true));
  expect([before, after].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});

test('the hours of messages that are held follow a new time zone', () => {
  const createdAt = '2026-03-02T14:05:00Z';
  store.dispatch(threadFetched(7005, [ConversationMessage.parse({ ...messageJson, createdAt })]));
  setTimezone('Europe/Paris');
  store.dispatch(dateTimezoneChanged());
  expect(getConversationMessages(store.getState())[0]?.createdAt?.format('HH:mm')).toBe('15:05');
  setTimezone();
});

test('members who come are counted once', () => {
  const members = () => getConversationById(store.getState(), 7005);
  const change = { conversationId: 7005, addedAccounts: [benJson, cleoJson], removedAccounts: [] };
  store.dispatch(membersCameOrLeft(change));
  expect(members()).toMatchObject({
    accountsCount: 3,
    conversationAccounts: [{ id: benJson.id }, { id: cleoJson.id }],
  });
  store.dispatch(membersCameOrLeft({ ...change, addedAccounts: [], removedAccounts: [{ id: benJson.id }] }));
  expect(members()).toMatchObject({ accountsCount: 2, conversationAccounts: [{ id: cleoJson.id }] });
});
