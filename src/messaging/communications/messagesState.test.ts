import { t } from '../../i18n';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { playService, signedInStore } from '../../main/testing/service';
import { fetchDraft } from './compose/draftActions';
import { Message } from './message';
import { moveMessages } from './messageChanges';
import { fetchMessages, fetchMessageThread, refreshMessages, updateMessages } from './messagesActions';
import { selectFilter } from './messagesMenuState';
import { getMessage, getMessages, threadClosed, threadOpened } from './messagesState';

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
  const snackBar = jest.spyOn(SnackBar, 'show');
  const cancel = async () => {
    snackBar.mock.lastCall?.[0].buttonAction?.();
    await new Promise(setImmediate);
  };
  return { store, ids, cancel };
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

test('what is taken back returns, also when the list was loaded without it meanwhile', async () => {
  const { store, ids, cancel } = setUp();
  service.answers = { [listLine]: rows(2, row(1, 12), row(2, 11)), 'PUT api/v2/accounts/1/messages/1': {} };
  await store.dispatch(fetchMessages());
  await store.dispatch(moveMessages('archive', getMessages(store.getState())[0] as Message));
  service.answers[listLine] = rows(1, row(2, 11));
  await store.dispatch(refreshMessages());
  expect(ids()).toEqual([2]);
  await cancel();
  expect(ids()).toEqual([1, 2]);
});

test('what is taken back doesn’t follow into a list that was chosen since', async () => {
  const { store, ids, cancel } = setUp();
  service.answers = {
    [listLine]: rows(1, row(1, 12)),
    'GET api/v2/communication/sent': () => rows(1, row(2, 11)),
    'PUT api/v2/accounts/1/messages/1': {},
  };
  await store.dispatch(fetchMessages());
  await store.dispatch(moveMessages('archive', getMessages(store.getState())[0] as Message));
  store.dispatch(selectFilter('sent'));
  await store.dispatch(fetchMessages());
  await cancel();
  expect(ids()).toEqual([2]);
});

test('a draft that was selected and deleted can be taken back, since it goes as a selection', async () => {
  const { store, cancel } = setUp();
  service.answers = { 'PUT /api/v2.1/accounts/1/messages': {}, 'PUT api/v2/accounts/1/messages/1': {} };
  await store.dispatch(moveMessages('delete', [new Message({ id: 1, draft: true, trashed: true })]));
  await cancel();
  expect(service.asked).toMatchObject([
    { line: 'PUT /api/v2.1/accounts/1/messages', body: { ids: [1], state: 'delete' } },
    { line: 'PUT api/v2/accounts/1/messages/1', query: { state: 'undelete' } },
  ]);
});

test('without an answer the trash tells whether a message was deleted, and whether it is back', async () => {
  const { store, cancel } = setUp();
  const trash = 'GET api/v2/communication/trashed';
  service.answers = {
    [trash]: () => rows(1, row(1, 12)),
    'GET api/v2/accounts/1/messages/1': { id: 1 },
    'PUT /api/v2.1/accounts/1/messages': 'lost',
    'PUT api/v2/accounts/1/messages/1': 500,
  };
  const remove = () => store.dispatch(moveMessages('delete', [new Message({ id: 1, trashed: true })]));
  expect(await remove()).toBe(false);
  service.answers[trash] = () => rows(0);
  expect(await remove()).toBe(true);
  await cancel();
  expect(SnackBar.show).toHaveBeenLastCalledWith(
    expect.objectContaining({ text: t('error.unexpectedError'), hasButton: false }),
  );
});

const thread = (id: number) => `GET api/v2/accounts/1/messages/${id}`;

test('the answer for a thread that was left doesn’t take the place of the open one', async () => {
  const { store } = setUp();
  const answer = service.hold(thread(1));
  store.dispatch(threadOpened(1));
  const loading = store.dispatch(fetchMessageThread(1));
  store.dispatch(threadOpened(2));
  // It closes only now, behind the other one.
  store.dispatch(threadClosed(1));
  service.answers[thread(2)] = { id: 2, comments: [comment(13)] };
  await store.dispatch(fetchMessageThread(2));
  answer({ id: 1, comments: [comment(12)] });
  await loading;
  expect(getMessage(store.getState(), 2)?.comments).toHaveLength(1);
  expect(getMessage(store.getState(), 1)).toBeUndefined();
});

test.each([
  ['opened', fetchMessageThread],
  ['answered', updateMessages],
])('a message that is %s stays between the same people when its own answer doesn’t name them', async (_, fetch) => {
  const { store } = setUp();
  const [account, receiver] = [{ id: 1 }, { id: 7, firstName: 'Ben' }];
  service.answers = {
    [listLine]: rows(1, { ...row(1, 12), discussion: { id: 1, subject: '', account }, receiver }),
    [thread(1)]: { id: 1, topic: 'Beds', comments: [comment(12)] },
  };
  await store.dispatch(fetchMessages());
  store.dispatch(threadOpened(1));
  await store.dispatch(fetch(1));
  for (const message of [getMessage(store.getState(), 1), getMessages(store.getState())[0]]) {
    expect(message).toMatchObject({ topic: 'Beds', discussion: { account }, receiver });
  }
});

test('a thread comes although the news that overtook it were lost', async () => {
  const { store } = setUp();
  const answer = service.hold(thread(1));
  store.dispatch(threadOpened(1));
  const loading = store.dispatch(fetchMessageThread(1));
  service.answers[thread(1)] = 'lost';
  await store.dispatch(updateMessages(1));
  answer({ id: 1, comments: [comment(12)] });
  await loading;
  expect(getMessage(store.getState(), 1)?.comments).toHaveLength(1);
});

test('a draft that was sent elsewhere is none any more', async () => {
  const { store } = setUp();
  service.answers = { [listLine]: rows(1, { ...row(1, 12), draft: true }), [thread(1)]: { id: 1, draft: false } };
  await store.dispatch(fetchMessages());
  expect(await store.dispatch(fetchDraft(1))).toBeUndefined();
  expect(getMessage(store.getState(), 1)?.draft).toBe(false);
});
