/*
 * Runs the notification actions against a played service and checks what the store holds
 * afterwards. `held` is the service's side: `answer` cuts pages out of it and shrinks it on a
 * PATCH, while tests also change it directly, to stand for news that the store hasn't heard.
 * Before each test a signed-in store loads both first pages, and the requests of that load are
 * forgotten, so that `pages` tells only what the test itself has asked for.
 */
import { configureStore } from '../app/store';
import { type Asked, playService, signedInStore } from '../main/testing/service';
import { updateBadges } from './badgesState';
import { Notification } from './notification';
import { removeNotification } from './notificationActionsState';
import {
  clearActivitiesNotifications,
  fetchBadges,
  fetchNotifications,
  hideNotification,
  loadMoreActionsRequired,
  loadMoreActivities,
} from './notificationsActions';

const numbers = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);

/** The ids of the entries that the service has, newest first. */
let held: { actions: number[]; activities: number[] };

function answer({ line, query, body }: Asked) {
  const list = query.logs ? 'activities' : 'actions';
  if (line.startsWith('PATCH')) {
    // A clearing is told by its kind. The filter below then changes nothing unless the body also
    // names an id.
    if (body.kind === 'log') held.activities = [];
    held.actions = held.actions.filter((other) => other !== body.id);
    return {};
  }
  const [page, perPage] = [Number(query.page), Number(query.per_page)];
  // Pages count from 1: page 3 at 20 a page is slice(40, 60), which of 45 entries gives the last
  // five.
  const notifications = held[list]
    .slice((page - 1) * perPage, page * perPage)
    .map((id) => ({ id, kind: 'invite_event' }));
  return { data: { notifications }, metadata: { itemCount: held[list].length } };
}

const service = playService();
/**
 * Requests without a page, such as a PATCH, are left out.
 */
const pages = () =>
  service.asked.flatMap(({ query }) => (query.page ? [`${query.logs ? 'activities' : 'actions'} ${query.page}`] : []));

let store: ReturnType<typeof configureStore>;
const actions = () => store.getState().notificationActions;
const ids = () => actions().notifications.map(({ id }) => id);

beforeEach(async () => {
  // Both lists are longer than one page of 20: the actions fill two pages and a part of a third,
  // the activities one and a part of a second.
  held = { actions: numbers(1, 45), activities: numbers(101, 125) };
  service.answers = { '*': answer };
  store = signedInStore();
  await store.dispatch(fetchNotifications());
  service.asked = [];
});

test('a list grows page by page up to its last entry', async () => {
  expect(actions()).toMatchObject({ total: 45, hasReachedEnd: false });

  // The second call finds `fetching` set by the first and returns, so page 2 is asked for once.
  await Promise.all([store.dispatch(loadMoreActionsRequired()), store.dispatch(loadMoreActionsRequired())]);
  expect(ids()).toEqual(numbers(1, 40));
  await store.dispatch(loadMoreActionsRequired());
  // All 45 are held by now, so this call stops at `hasReachedEnd` and no page 4 is asked for.
  await store.dispatch(loadMoreActionsRequired());

  expect(ids()).toEqual(numbers(1, 45));
  expect(pages()).toEqual(['actions 2', 'actions 3']);
});

test('no entry is skipped after others were answered or hidden', async () => {
  // Removing two of the 40 rows leaves 38, and `page` falls from 2 to floor(38 / 20) = 1. So page
  // 2 is asked for again: it brings 23 to 42, of which only 41 and 42 are new. Going on with page
  // 3 straight away would have skipped those two.
  await store.dispatch(loadMoreActionsRequired());
  held.actions = held.actions.filter((id) => id !== 3);
  store.dispatch(removeNotification(new Notification({ id: 3 })));
  await store.dispatch(hideNotification(new Notification({ id: 4 })));
  expect(actions().total).toBe(43);

  await store.dispatch(loadMoreActionsRequired());
  await store.dispatch(loadMoreActionsRequired());

  expect(ids()).toEqual([1, 2, ...numbers(5, 45)]);
  expect(actions().hasReachedEnd).toBe(true);
});

test('no entry is shown twice when new ones have come, and the list still grows', async () => {
  // Twenty new entries push 1 to 20 onto page 2, where they are all held already. As the list
  // didn't grow, `loadMore` goes on to page 3 by itself, which brings 21 to 40.
  held.actions = [...numbers(901, 920), ...held.actions];

  await store.dispatch(loadMoreActionsRequired());

  expect(ids()).toEqual(numbers(1, 40));
  expect(pages()).toEqual(['actions 2', 'actions 3']);
});

test('the end is reached though the service has fewer entries than it counted', async () => {
  // The store still counts 45, so the number of rows can't show the end; the empty page 2 does.
  held.actions = numbers(1, 20);
  await store.dispatch(loadMoreActionsRequired());
  expect(actions()).toMatchObject({ hasReachedEnd: true, fetching: false });
});

test('an entry put away with two taps is hidden once', async () => {
  const [entry] = actions().notifications;
  if (!entry) throw new Error();
  // Both calls report the entry hidden, but `removeRow` finds no row the second time and leaves
  // the total alone: 45 becomes 44, not 43.
  await Promise.all([store.dispatch(hideNotification(entry)), store.dispatch(hideNotification(entry))]);
  expect(service.asked).toHaveLength(1);
  expect(actions().total).toBe(44);
});

test('an entry hidden during a refresh does not come back with its answer, and leaves no gap', async () => {
  // The entry goes from the store while the service still lists it, so the answer carries a row
  // that the user has already put away. The reload drops it and takes one off the total.
  service.answers['GET api/v2/notifications'] = (request: Asked) => {
    store.dispatch(removeNotification(new Notification({ id: 2 })));
    return answer(request);
  };
  await store.dispatch(fetchNotifications());
  expect(ids()).not.toContain(2);
  expect(actions().total).toBe(44);

  held.actions = held.actions.filter((id) => id !== 2);
  // With 19 rows `page` is floor(19 / 20) = 0, so this asks for page 1 again and gains 21; the
  // next call brings 22 to 41.
  await store.dispatch(loadMoreActionsRequired());
  await store.dispatch(loadMoreActionsRequired());
  expect(ids()).toEqual([1, ...numbers(3, 41)]);
});

test.each<[string, () => unknown, number[]]>([
  ['a refresh', () => store.dispatch(fetchNotifications()), numbers(1, 45)],
  [
    'an answer',
    () => {
      held.actions = held.actions.filter((id) => id !== 3);
      store.dispatch(removeNotification(new Notification({ id: 3 })));
    },
    [1, 2, ...numbers(4, 41)],
  ],
])('a page that arrives after %s leaves no gap, and the list still grows', async (_, change, expected) => {
  await store.dispatch(loadMoreActionsRequired());
  const answerLate = service.hold('*');
  // Page 3 is under way from here. After a refresh the store still stands at page 2, so the late
  // page fits. After an answer 39 rows are left and `page` is 1: the late page is dropped, and
  // page 2 is asked for instead, which adds 41.
  const late = store.dispatch(loadMoreActionsRequired());

  await change();
  answerLate(answer);
  await late;

  expect(ids()).toEqual(expected);
});

test('a list is loaded again as far as it is held, and goes on from there', async () => {
  await store.dispatch(loadMoreActionsRequired());
  held.actions = [900, ...held.actions.filter((id) => id !== 7)];
  // With 40 rows held, the reload reads pages 1 and 2 before it replaces the list.
  await store.dispatch(fetchNotifications());
  expect(ids()).toEqual([900, ...numbers(1, 6), ...numbers(8, 40)]);

  await store.dispatch(loadMoreActionsRequired());
  expect(ids()).toHaveLength(45);
  expect(pages()).toEqual(['actions 2', 'actions 1', 'actions 2', 'activities 1', 'actions 3']);
});

test('a list whose first page never came does not begin with its second', async () => {
  // A fresh store has a total of 0, at which `loadMore` returns before it asks.
  store = configureStore();
  await store.dispatch(loadMoreActionsRequired());
  expect(pages()).toEqual([]);
});

test('bells that ask together ask once', async () => {
  await Promise.all([store.dispatch(fetchNotifications()), store.dispatch(fetchNotifications())]);
  expect(pages()).toEqual(['actions 1', 'activities 1']);
});

test('a count that the sockets tell while the badges load is newer than their answer', async () => {
  const come = service.hold('GET api/v2/badges');
  const load = store.dispatch(fetchBadges());
  store.dispatch(updateBadges({ messaging: { chat: { total: 0 } } }));
  come({ messaging: { chat: { total: 3 }, communication: { total: 2 } } });
  await load;
  // The told chat count of 0 wins over the 3 in the answer, and the total is made up anew: 0 + 2 =
  // 2.
  expect(store.getState().badges.messaging).toEqual({ total: 2, chat: { total: 0 }, communication: { total: 2 } });
});

test('what the service refuses changes nothing, and a refused hiding tells its caller', async () => {
  const before = store.getState();
  service.answers = { '*': 500 };

  await store.dispatch(fetchNotifications());
  await store.dispatch(loadMoreActivities());
  await store.dispatch(clearActivitiesNotifications());
  await expect(store.dispatch(hideNotification(new Notification({ id: 1 })))).rejects.toThrow();

  // Comparing the whole state also shows that rows, totals and `fetching` are as before; only
  // `load` differs.
  expect(store.getState().notificationActions).toEqual({ ...before.notificationActions, load: 'failed' });
  expect(store.getState().notificationActivities).toEqual({ ...before.notificationActivities, load: 'failed' });
});

test.each([
  ['a first page', 'comes', () => store.dispatch(fetchNotifications())],
  ['a first page', 'fails', () => store.dispatch(fetchNotifications())],
  ['a further page', 'comes', () => store.dispatch(loadMoreActivities())],
])('%s that %s after the activities were cleared changes nothing', async (_, outcome, load) => {
  service.answers['GET api/v2/notifications'] = async (request: Asked) => {
    // Taken before the clearing, so the answer still carries the old rows. The clearing raises
    // `clearings`, by which the load knows that neither its rows nor its failure count any more.
    const entries = answer(request);
    if (!request.query.logs) return entries;
    await store.dispatch(clearActivitiesNotifications());
    return outcome === 'fails' ? 500 : entries;
  };
  await load();
  expect(store.getState().notificationActivities).toMatchObject({ notifications: [], total: 0, load: 'loaded' });
});

test.each([
  ['hidden', 'has gone', { actions: [], activities: [] }, 0],
  // Newer ones have pushed it onto the second page.
  ['not hidden', 'still stands further down', { actions: numbers(1, 45).reverse(), activities: [] }, 45],
])('without an answer an entry counts as %s when it %s', async (_, __, now, left) => {
  // The list changes as the request comes in. When `isSettled` looks, an empty list settles it
  // after one page; in the reversed one, entry 1 comes last and is found on page 3.
  service.answers['PATCH api/v2/notifications'] = () => {
    held = now;
    return 'lost';
  };
  await store.dispatch(hideNotification(new Notification({ id: 1 }))).catch(() => {});
  await store.dispatch(fetchNotifications());
  expect(actions().total).toBe(left);
});

test('all activities go at once', async () => {
  await store.dispatch(clearActivitiesNotifications());
  expect(store.getState().notificationActivities).toMatchObject({ notifications: [], total: 0 });
  // The actions keep their count, as the clearing concerns the other list alone.
  expect(actions().total).toBe(45);
});
