import { Alert } from '../../main/components/overlays/Alert';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { playService, signedInStore } from '../../main/testing/service';
import { ana, benJson, danJson } from '../../models/examples';
import { Conversation } from '../conversations/conversation';
import { ConversationMessage } from '../conversations/conversationMessage';
import { addConversation } from '../conversations/conversationsState';
import { groupJson, messageJson } from '../examples';
import { selectConversation } from '../thread/threadActions';
import { removeConversationAdmin, removeMember } from './memberActions';
import { fetchReaders } from './readers';

const service = playService();

test('the readers of the last message are its members and the user; who has left by now is passed over', async () => {
  const store = signedInStore();
  store.dispatch(addConversation(Conversation.parse(groupJson)));
  store.dispatch(selectConversation(7003));
  service.answers['GET api/v2/conversations/7003/read'] = {
    readAccounts: [999, ana.id, benJson.id],
    unreadAccounts: [danJson.id],
  };
  const message = ConversationMessage.parse(messageJson);
  const { read, unread } = await store.dispatch(fetchReaders(message, 'lastReadStatus'));
  expect(read.map(({ id }) => id)).toEqual([benJson.id, ana.id]);
  expect(unread.map(({ id }) => id)).toEqual([danJson.id]);
  expect(service.asked.at(-1)?.query).toEqual({ messageId: `${messageJson.messageId}` });
});

test.each([
  [400, 'You are the only administrator of this conversation'],
  [403, 'You are not an administrator of this conversation'],
  [500, 'Oops. An unexpected error occurred.'],
])('an administrator who stays one after a refusal with %i is told why', async (status, text) => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const bar = jest.spyOn(SnackBar, 'show').mockImplementation();
  service.answers['PATCH api/v2/conversations/7003/conversers/admin/remove'] = status;
  expect(await signedInStore().dispatch(removeConversationAdmin(7003, 2))).toBe(false);
  expect([...alert.mock.calls.map(([said]) => said), ...bar.mock.calls.map(([said]) => said.text)]).toEqual([text]);
});

test('a member who has left by now counts as removed, though the service refuses it', async () => {
  const bar = jest.spyOn(SnackBar, 'show').mockImplementation();
  bar.mockClear();
  service.answers['PATCH api/v2/conversations/7003/conversers/remove'] = 403;
  service.answers['GET api/v2/conversations/7003/accounts'] = [benJson];
  const remove = (id: number) => signedInStore().dispatch(removeMember(7003, id));
  expect([await remove(danJson.id), bar.mock.calls.length]).toEqual([true, 0]);
  expect([await remove(benJson.id), bar.mock.calls.length]).toEqual([false, 1]);
});
