import { SnackBar } from '../../main/components/overlays/SnackBar';
import { playService, signedInStore } from '../../main/testing/service';
import { withBenJson } from '../examples';
import { selectConversation } from '../thread/threadActions';
import { Conversation } from './conversation';
import { onArchive, onDeleteTrash, onTrash } from './conversationActions';
import { fetchConversation, fetchConversations } from './conversationsActions';
import {
  addConversation,
  getConversationById,
  getConversationsCount,
  getListedConversationIds,
  hasError,
  quitConversation,
  setConversationDraft,
} from './conversationsState';

const service = playService();
const LIST = 'GET api/v2/conversations';

let store: ReturnType<typeof signedInStore>;
/** What the service has, by id; the newest first. */
let held: number[];
const json = (id: number, fields: object = {}) => ({
  ...withBenJson,
  conversationId: id,
  read: true,
  unreadMessagesCount: 0,
  createdAt: new Date(id * 60_000).toISOString(),
  ...fields,
});
const answerList = ({ query }: { query: Record<string, string | string[]> }) => {
  const first = (Number(query.page) - 1) * 3;
  const headers = { 'x-total-conversations': `${held.length}` };
  return Response.json(
    held.slice(first, first + 3).map((id) => json(id)),
    { headers },
  );
};
const shown = () => getListedConversationIds(store.getState(), 'available');
let bar: jest.SpyInstance<unknown, Parameters<typeof SnackBar.show>>;

beforeEach(() => {
  store = signedInStore();
  held = [9, 8, 7, 6, 5, 4, 3];
  service.answers[LIST] = answerList;
  bar = jest.spyOn(SnackBar, 'show').mockImplementation();
});

test('only the latest list counts, and what has changed since it was asked for is newer', async () => {
  await store.dispatch(fetchConversations('available'));
  const late = service.hold(LIST);
  const archives = store.dispatch(fetchConversations('archived'));
  service.answers[LIST] = answerList;
  const give = service.hold(LIST);
  const available = store.dispatch(fetchConversations('available'));
  store.dispatch(quitConversation(9));
  store.dispatch(addConversation(Conversation.parse(json(12))));
  give(answerList({ query: { page: '1' } }));
  await available;
  late(Response.json([]));
  await archives;
  expect(shown()).toEqual([12, 8, 7]);
});

test('the open conversation and what was typed outlive a refresh', async () => {
  held = [9, 8, 7];
  await store.dispatch(fetchConversations('available'));
  store.dispatch(selectConversation(7));
  store.dispatch(setConversationDraft(8, 'Half a sen'));
  held = [12, 11, 8];
  await store.dispatch(fetchConversations('available'));
  expect(getConversationById(store.getState(), 7)).toBeDefined();
  expect(getConversationById(store.getState(), 8)?.draft).toBe('Half a sen');
});

test('a failed load says so and leaves the rows', async () => {
  await store.dispatch(fetchConversations('available'));
  service.answers[LIST] = 500;
  await store.dispatch(fetchConversations('available'));
  expect([shown().length, hasError(store.getState())]).toEqual([3, true]);
});

test('one that the user had left comes back with its next record', async () => {
  service.answers['GET api/v2/conversations/9'] = json(9);
  await store.dispatch(fetchConversations('available'));
  store.dispatch(quitConversation(9));
  expect(shown()).toEqual([8, 7]);
  expect(await store.dispatch(fetchConversation(9))).toBe(true);
  expect(shown()).toEqual([9, 8, 7]);
});

test('"Cancel" puts a conversation back to where it was; a refusal moves nothing', async () => {
  const patch = (action: string) => `PATCH api/v2/conversations/9/${action}`;
  service.answers['GET api/v2/conversations/9'] = json(9, { state: 'archived' });
  await store.dispatch(fetchConversation(9));
  const state = () => getConversationById(store.getState(), 9)?.state;
  expect([await store.dispatch(onTrash(9)), state()]).toEqual([false, 'archived']);
  expect(bar.mock.lastCall?.[0].text).toBe('Oops. An unexpected error occurred.');

  service.answers[patch('trash')] = {};
  service.answers[patch('archive')] = {};
  const taps = [store.dispatch(onTrash(9)), store.dispatch(onTrash(9))];
  expect(await Promise.all(taps)).toEqual([true, true]);
  expect([state(), bar.mock.lastCall?.[0].text]).toEqual(['trashed', '1 conversation moved to the trash']);
  await bar.mock.lastCall?.[0].buttonAction?.();
  await new Promise(process.nextTick);
  expect(service.lines().slice(-2)).toEqual([patch('trash'), patch('archive')]);
  expect(state()).toBe('archived');
});

test('those who have left the list don’t count any more, until they are brought back', async () => {
  service.answers['DELETE api/v2/conversations/9'] = {};
  service.answers['PATCH api/v2/conversations/9/trash'] = {};
  const trashed = { ...json(9), state: 'trashed' };
  service.answers[LIST] = () => Response.json([trashed], { headers: { 'x-total-conversations': '7' } });
  await store.dispatch(fetchConversations('trashed'));
  await store.dispatch(onDeleteTrash(9));
  expect(getConversationsCount(store.getState())).toBe(6);
  await bar.mock.lastCall?.[0].buttonAction?.();
  await new Promise(process.nextTick);
  expect(getConversationsCount(store.getState())).toBe(7);
});

test('deletions add up while their bar shows', async () => {
  jest.spyOn(SnackBar, 'isShown').mockReturnValue(true);
  for (const id of [1, 2]) {
    service.answers[`GET api/v2/conversations/${id}`] = json(id, { state: 'trashed' });
    service.answers[`DELETE api/v2/conversations/${id}`] = {};
    await store.dispatch(fetchConversation(id));
    await store.dispatch(onDeleteTrash(id));
  }
  expect(bar.mock.lastCall?.[0].text).toBe('2 conversations deleted');
  service.answers['PATCH api/v2/conversations/3/archive'] = {};
  expect(await store.dispatch(onArchive(3))).toBe(true);
  expect(bar.mock.lastCall?.[0].text).toBe('1 conversation moved to the archives');
});
