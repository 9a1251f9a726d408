import { type Asked, playService, signedInStore } from '../../main/testing/service';
import { moveMessages } from './messageChanges';
import { fetchMessages, loadMoreMessages, updateMessages } from './messagesActions';
import { getMessages } from './messagesState';

const service = playService();
const listLine = 'GET api/v2/communication/all';

const comment = (hour: number) => ({ id: hour, created_at: `2026-12-21T${hour}:00:00Z`, text: '', account: { id: 7 } });
const row = (id: number, hour: number) => ({
  archived: false,
  lastComment: comment(hour),
  discussion: { id, subject: '' },
});
const rows = (total: number, ...held: object[]) => Response.json(held, { headers: { 'x-total-count': `${total}` } });

const setUp = () => {
  const store = signedInStore();
  const ids = () => getMessages(store.getState()).map(({ id }) => id);
  return { store, ids };
};

test('a comment that comes while the list loads keeps its message on top', async () => {
  const { store, ids } = setUp();
  service.answers = {
    [listLine]: () => rows(2, row(1, 12), row(2, 11)),
    'GET api/v2/accounts/1/messages/2': { id: 2, last_comment: comment(13) },
  };
  await store.dispatch(fetchMessages());
  const answer = service.hold(listLine);
  const loading = store.dispatch(fetchMessages());
  await store.dispatch(updateMessages(2));
  answer(rows(2, row(1, 12), row(2, 11)));
  await loading;
  expect(ids()).toEqual([2, 1]);
});

test('when a row has left, the next page is joined without a gap', async () => {
  const { store, ids } = setUp();
  let listed = [row(1, 20), row(2, 19), row(3, 18), row(4, 17)];
  service.answers = {
    [listLine]: ({ query }: Asked) => rows(41, ...listed.slice(Number(query.page) * 2 - 2, Number(query.page) * 2)),
    'PUT api/v2/accounts/1/messages/1': {},
  };
  await store.dispatch(fetchMessages());
  const [first] = getMessages(store.getState());
  if (first) await store.dispatch(moveMessages('trash', [first]));
  listed = listed.slice(1);
  await store.dispatch(loadMoreMessages());
  expect(ids()).toEqual([2, 3, 4]);
});
