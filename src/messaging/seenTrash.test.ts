/*
 * Tests that a trash is emptied only in the state the user has seen, for conversations and secure
 * messages alike. Two tables with the same keys describe the requests, actions and selector of
 * either kind, and the tests run over both. The played service answers with what hold was last
 * given, so a second call of it stands for a change on the server. The order matters: open fills
 * the store, see takes the picture, hold changes the server, and empty has to notice the
 * difference.
 */
import { t } from '../i18n';
import { SnackBar } from '../main/components/overlays/SnackBar';
import { failureText } from '../main/rest/changes';
import { playService, signedInStore } from '../main/testing/service';
import { Message } from './communications/message';
import { deleteAllTrashedMessage, moveMessages } from './communications/messageChanges';
import { fetchMessages } from './communications/messagesActions';
import { getTrashedMessages } from './communications/messagesState';
import { onUntrash } from './conversations/conversationActions';
import { deleteAllTrashedConversations, fetchConversations } from './conversations/conversationsActions';
import { getTrashedConversations } from './conversations/conversationsState';
import { selectMenu } from './sharedMessagingState';

const service = playService();

/** How much was written in each, by id; two stand on a page. */
type Held = Record<number, number>;

const conversations = {
  list: 'GET api/v2/conversations',
  total: 'x-total-conversations',
  // The number lands in messagesCount here and in commentsCount for secure messages; raising it
  // stands for a message that has come.
  row: (conversationId: number, messagesCount: number) => ({ conversationId, messagesCount, state: 'trashed' }),
  load: () => fetchConversations('trashed'),
  see: getTrashedConversations,
  empty: deleteAllTrashedConversations,
  emptied: 'DELETE api/v2/conversers',
  // Both kinds restore id 1, so a test that restores has to hold a 1.
  restore: () => onUntrash(1),
  restored: 'PATCH api/v2/conversations/1/recover',
};
const messages = {
  list: 'GET api/v2/communication/trashed',
  total: 'x-total-count',
  row: (id: number, commentsCount: number) => ({ trashed: true, discussion: { id, commentsCount } }),
  load: fetchMessages,
  see: getTrashedMessages,
  empty: deleteAllTrashedMessage,
  emptied: 'PUT /api/v2/accounts/1/messages/delete_all',
  restore: () => moveMessages('untrash', new Message({ id: 1, trashed: true })),
  restored: 'PUT api/v2/accounts/1/messages/1',
};

describe.each([
  ['conversations', conversations],
  ['secure messages', messages],
])('the trash of %s', (_, { list, total, row, load, see, empty, emptied, restore, restored }) => {
  const hold = (held: Held) => {
    // Integer keys of an object come in ascending order, so the rows are sorted by id however the
    // literal is written.
    const rows = Object.entries(held).map(([id, length]) => row(Number(id), length));
    service.answers[list] = ({ query }: { query: { page?: string } }) => {
      // Pages count from 1: page 2 ends at 4 and takes the rows at 2 and 3. Beyond the end the
      // slice is short or empty, while the header still gives the full total.
      const end = 2 * Number(query.page);
      return Response.json(rows.slice(end - 2, end), { headers: { [total]: `${rows.length}` } });
    };
  };

  const open = async (held: Held) => {
    const store = signedInStore();
    store.dispatch(selectMenu('trash'));
    service.answers[emptied] = {};
    hold(held);
    await store.dispatch(load());
    return store;
  };

  // In the long case only two of three are loaded, so the count of 3 has to come from the total in
  // the header. With 3 in place of 2 the count stays the same, and only the ids give the change
  // away.
  test.each<[change: string, before: Held, now: Held, isSame?: boolean]>([
    ['nothing has changed', { 1: 5, 2: 3 }, { 1: 5, 2: 3 }, true],
    ['nothing has changed in a long one', { 1: 5, 2: 3, 3: 4 }, { 1: 5, 2: 3, 3: 4 }, true],
    ['another one was put there', { 1: 5, 2: 3 }, { 1: 5, 2: 3, 3: 4 }],
    ['one was put there in place of another', { 1: 5, 2: 3 }, { 1: 5, 3: 3 }],
    ['one was restored', { 1: 5, 2: 3 }, { 2: 3 }],
    ['a message has come', { 1: 5, 2: 3 }, { 1: 6, 2: 3 }],
  ])('is emptied only as the user has seen it: %s', async (_change, before, now, isSame = false) => {
    const bar = jest.spyOn(SnackBar, 'show').mockImplementation();
    const store = await open(before);
    const seen = see(store.getState());
    expect(seen.count).toBe(Object.keys(before).length);
    hold(now);
    expect(await store.dispatch(empty(seen))).toBe(isSame);
    expect(service.lines().includes(emptied)).toBe(isSame);
    if (isSame) return;

    expect(failureText(bar.mock.lastCall?.[0].failure, '')).toBe(t('error.outdated'));
    // Gives the loading that follows the refusal time to finish. The next look then has to show
    // what is held now, and emptying with that one goes through.
    await new Promise(setImmediate);
    const next = see(store.getState());
    expect(next.count).toBe(Object.keys(now).length);
    expect(await store.dispatch(empty(next))).toBe(true);
  });

  test('is still the same without what the user has taken out of it', async () => {
    const store = await open({ 1: 5, 2: 3, 3: 4 });
    service.answers[restored] = {};
    await store.dispatch(restore());
    // The service now leaves out 1 as well, so both sides agree on two, and 3 has moved up to the
    // first page.
    hold({ 2: 3, 3: 4 });
    const seen = see(store.getState());
    expect(seen.count).toBe(2);
    expect(await store.dispatch(empty(seen))).toBe(true);
  });

  test('waits for what is being restored: it would be deleted for good', async () => {
    const store = await open({ 1: 5, 2: 3 });
    // Holds back the answer to the restoring, so that emptying is asked for while it is still
    // under way.
    const answer = service.hold(restored);
    const restoring = store.dispatch(restore());
    const emptying = store.dispatch(empty(see(store.getState())));
    // Gives the emptying a chance to run ahead. The service still holds both rows at this point,
    // so one that didn't wait could send its request now.
    await new Promise(setImmediate);
    hold({ 2: 3 });
    answer({});
    expect(await Promise.all([restoring, emptying])).toEqual([true, false]);
    expect(service.lines()).not.toContain(emptied);
  });
});
