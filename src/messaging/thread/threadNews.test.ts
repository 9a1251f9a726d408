import { setCurrentScene } from '../../main/navigation/navigationState';
import { playService, signedInStore } from '../../main/testing/service';
import { benJson, cleoJson } from '../../models/examples';
import { Conversation } from '../conversations/conversation';
import { ConversationMessage } from '../conversations/conversationMessage';
import { addConversation, getConversationById } from '../conversations/conversationsState';
import { messageJson, withBenJson } from '../examples';
import { getConversationMessages } from './conversationThreadState';
import { selectConversation } from './threadActions';
import { membersCameOrLeft, messageCame } from './threadNews';

const service = playService();
const message = ConversationMessage.parse({ ...messageJson, read: false });

let store: ReturnType<typeof signedInStore>;
beforeEach(() => {
  store = signedInStore();
  store.dispatch(addConversation(Conversation.parse(withBenJson)));
  store.dispatch(selectConversation(7005));
});

test.each([
  ['in view is read', 'conversationThread', true],
  ['under another screen stays new', 'conversationDetails', false],
])('a message that comes to the thread %s', (_case, scene, isRead) => {
  store.dispatch(setCurrentScene(scene));
  store.dispatch(messageCame(7005, message));
  expect(getConversationMessages(store.getState())[0]?.read).toBe(isRead);
  expect(service.lines()).toEqual(isRead ? ['PATCH api/v2/conversations/7005/read'] : []);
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
