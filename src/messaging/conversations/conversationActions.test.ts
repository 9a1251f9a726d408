import { Alert } from '../../main/components/overlays/Alert';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { playService, signedInStore } from '../../main/testing/service';
import { anaJson, ben, benJson } from '../../models/examples';
import { addConversationAdmin, removeConversationAdmin, removeMember } from '../details/memberActions';
import { groupJson } from '../examples';
import { updateSessionAccountStatus } from '../status/statusActions';
import { leaveConversation, onSubmitAddMembers, setNotificationsMuting } from './conversationActions';
import { deleteAllTrashedConversations, onSaveGroupName } from './conversationsActions';

const service = playService();
const GROUP = 'GET api/v2/conversations/7003';
const MEMBERS = `${GROUP}/accounts`;
const ben_ = ben.id ?? 0;
const inAnHour = new Date(Date.now() + 3_600_000).toISOString();

beforeEach(() => {
  jest.spyOn(Alert, 'alert').mockImplementation();
  jest.spyOn(SnackBar, 'show').mockImplementation();
});

test.each([
  [
    'a mute for an hour',
    () => setNotificationsMuting(7003, true, 3600),
    GROUP,
    { ...groupJson, mutedUntil: inAnHour },
    groupJson,
  ],
  ['a mute for ever', () => setNotificationsMuting(7003, true), GROUP, { ...groupJson, mutedForever: true }, groupJson],
  [
    'the end of a mute',
    () => setNotificationsMuting(7003, false),
    GROUP,
    groupJson,
    { ...groupJson, mutedForever: true },
  ],
  ['a new member', () => onSubmitAddMembers(7003, [ben]), MEMBERS, [anaJson, benJson], [anaJson]],
  ['a removed member', () => removeMember(7003, ben_), MEMBERS, [anaJson], [anaJson, benJson]],
  ['a new administrator', () => addConversationAdmin(7003, ben_), MEMBERS, [{ ...benJson, admin: true }], [benJson]],
  [
    'a former administrator',
    () => removeConversationAdmin(7003, ben_),
    MEMBERS,
    [benJson],
    [{ ...benJson, admin: true }],
  ],
  ['having left', () => leaveConversation(7003), GROUP, 403, groupJson],
  ['a new name', () => onSaveGroupName(7003, 'Bed 21'), GROUP, { ...groupJson, conversationName: 'Bed 21' }, groupJson],
  [
    'an emptied trash',
    () => deleteAllTrashedConversations({ count: 1, page: 1, rows: [[7003, groupJson.messagesCount]] }),
    'GET api/v2/conversations',
    [],
    [groupJson],
  ],
  [
    'a presence',
    () => updateSessionAccountStatus('offline'),
    'GET api/v2/conversations/solo',
    { authorAccountInfo: { ...anaJson, status: { type: 'hidden' } } },
    { authorAccountInfo: { ...anaJson, status: { type: 'online' } } },
  ],
])('%s is looked up when no answer comes', async (_, change, line, made, notMade) => {
  service.answers = { '*': 'lost', [line]: notMade };
  expect(await signedInStore().dispatch(change())).toBe(false);
  service.answers = { '*': 'lost', [line]: made };
  expect(await signedInStore().dispatch(change())).toBe(true);
});
