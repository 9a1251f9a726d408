import type { RootState } from '../app/store';
import { type Asked, playService, signedInStore } from '../main/testing/service';
import { fetchMessages, loadMoreMessages, refreshMessages } from './communications/messagesActions';
import { selectFilter } from './communications/messagesMenuState';
import { getListedMessageIds, getMessages, messagesArchived, messagesRead } from './communications/messagesState';
import {
  fetchConversation,
  fetchConversations,
  fetchMoreConversations,
  refreshConversations,
} from './conversations/conversationsActions';
import { conversationArchived, conversationRead, getListedConversationIds } from './conversations/conversationsState';
import { withBenJson } from './examples';

const service = playService();
const time = (id: number) => new Date(id * 60_000).toISOString();
const conversation = (id: number, read = true) => ({ ...withBenJson, conversationId: id, createdAt: time(id), read });

const chat = {
  line: 'GET api/v2/conversations',
  total: 'x-total-conversations',
  row: (id: number): object => conversation(id),
  first: () => fetchConversations('available'),
  next: () => fetchMoreConversations('available'),
  refresh: () => refreshConversations('available'),
  archived: (_: RootState, id: number) => conversationArchived(id),
  shown: (state: RootState) => getListedConversationIds(state, 'available'),
  hasReachedEnd: (state: RootState) => state.messaging.conversations.hasReachedEnd,
};
const mail: typeof chat = {
  line: 'GET api/v2/communication/all',
  total: 'x-total-count',
  row: (id) => ({ discussion: { id, subject: '' }, lastComment: { id, created_at: time(id), text: '' }, unread: true }),
  first: fetchMessages,
  next: loadMoreMessages,
  refresh: refreshMessages,
  archived: (state, id) => messagesArchived(getMessages(state).filter((message) => message.id === id)) as never,
  shown: getListedMessageIds,
  hasReachedEnd: (state) => state.communications.messages.hasReachedEnd,
};

/** The service has so many rows, the newest first, and gives 20 a page. */
function setUp(list: typeof chat, count: number) {
  const store = signedInStore();
  const hospital = { ids: Array.from({ length: count }, (_, index) => count - index), row: list.row, total: true };
  const answer = ({ query }: Pick<Asked, 'query'>) => {
    const end = Number(query.page) * 20;
    const headers = hospital.total ? { [list.total]: `${hospital.ids.length}` } : undefined;
    return Response.json(hospital.ids.slice(end - 20, end).map(hospital.row), { headers });
  };
  service.answers[list.line] = answer;
  const leave = (ids: number[]) => {
    hospital.ids = hospital.ids.filter((id) => !ids.includes(id));
  };
  const told = (ids: number[]) => {
    for (const id of ids) store.dispatch(list.archived(store.getState(), id));
  };
  const shown = () => list.shown(store.getState());
  const toTheEnd = async () => {
    for (let loads = 0; !list.hasReachedEnd(store.getState()); loads++) {
      if (loads > 20) throw new Error('The list has no end');
      await store.dispatch(list.next());
    }
  };
  return { store, hospital, answer, leave, told, shown, toTheEnd };
}

describe.each([
  ['chat', chat],
  ['secure messages', mail],
])('%s', (_, list) => {
  test.each([1, 25])('rows leave from the top, %i at once, and none is skipped', async (atOnce) => {
    const { store, hospital, leave, told, shown } = setUp(list, 150);
    await store.dispatch(list.first());
    await store.dispatch(list.next());
    while (hospital.ids.length > atOnce) {
      const top = shown().slice(0, atOnce);
      expect(top).toEqual(hospital.ids.slice(0, top.length));
      leave(top);
      told(top);
      if (shown().length < 12 && !list.hasReachedEnd(store.getState())) await store.dispatch(list.next());
    }
    expect(shown()).toEqual(hospital.ids);
  });

  test.each([
    ['while the next page is on its way', true],
    ['before that page, but are told of after it', false],
  ])('none is skipped when rows leave %s', async (_when, isToldFirst) => {
    const { store, hospital, answer, leave, told, shown, toTheEnd } = setUp(list, 90);
    await store.dispatch(list.first());
    const give = service.hold(list.line);
    const loading = store.dispatch(list.next());
    leave([90, 88, 75]);
    if (isToldFirst) told([90, 88, 75]);
    give(answer({ query: { page: '2' } }));
    await loading;
    if (!isToldFirst) told([90, 88, 75]);
    await toTheEnd();
    expect(shown()).toEqual(hospital.ids);
  });

  test.each([
    ['more', 'next', '3', 60],
    ['a refresh', 'refresh', '2', 75],
  ] as const)('none is skipped when a row leaves between the pages of %s', async (_what, load, page, id) => {
    const { store, hospital, answer, leave, told, shown, toTheEnd } = setUp(list, 90);
    await store.dispatch(list.first());
    await store.dispatch(list.next());
    leave([90]);
    told([90]);
    service.answers[list.line] = (asked: Asked) => {
      if (asked.query.page === page) {
        leave([id]);
        told([id]);
      }
      return answer(asked);
    };
    await store.dispatch(list[load]());
    service.answers[list.line] = answer;
    expect(shown()).not.toContain(id);
    await toTheEnd();
    expect(shown()).toEqual(hospital.ids);
  });

  test('a row that leaves while the last page is on its way doesn’t end the list early', async () => {
    const { store, hospital, answer, leave, told, shown, toTheEnd } = setUp(list, 30);
    await store.dispatch(list.first());
    const give = service.hold(list.line);
    const loading = store.dispatch(list.next());
    leave([30]);
    told([30]);
    give(answer({ query: { page: '2' } }));
    await loading;
    await toTheEnd();
    expect(shown()).toEqual(hospital.ids);
  });

  test('without a total an empty page ends the list', async () => {
    const { store, hospital, shown, toTheEnd } = setUp(list, 40);
    hospital.total = false;
    await store.dispatch(list.first());
    await toTheEnd();
    expect(shown()).toEqual(hospital.ids);
    expect(service.asked.map(({ query }) => query.page)).toEqual(['1', '2', '3']);
  });

  test('a refresh reads all pages held, and replaces them in one step', async () => {
    const { store, hospital, leave, shown } = setUp(list, 50);
    await store.dispatch(list.first());
    await store.dispatch(list.next());
    const lengths = new Set<number>();
    store.subscribe(() => lengths.add(shown().length));
    leave([49]);
    hospital.ids.unshift(51);
    await store.dispatch(list.refresh());
    expect(shown()).toEqual(hospital.ids.slice(0, 40));
    expect([...lengths]).toEqual([40]);
  });
});

test('a conversation that was read sinks below the unread ones, and the next of these isn’t skipped', async () => {
  const { store, hospital, shown, toTheEnd } = setUp(chat, 50);
  hospital.row = (id) => conversation(id, false);
  await store.dispatch(chat.first());
  store.dispatch(conversationRead(50));
  hospital.row = (id) => conversation(id, id === 50);
  hospital.ids = [...hospital.ids.slice(1), 50];
  await toTheEnd();
  expect(shown()).toEqual(hospital.ids);
});

test('an old conversation that was opened by itself doesn’t count as a row of the first page', async () => {
  const { store, hospital, leave, told, shown, toTheEnd } = setUp(chat, 50);
  service.answers['GET api/v2/conversations/3'] = chat.row(3);
  await store.dispatch(chat.first());
  await store.dispatch(fetchConversation(3));
  leave([50]);
  told([50]);
  await toTheEnd();
  expect(shown()).toEqual(hospital.ids);
});

test('messages that were read stay among the unread ones, where the service doesn’t list them any more', async () => {
  const unread = { ...mail, line: 'GET api/v2/communication/unread' };
  const { store, leave, shown, toTheEnd } = setUp(unread, 50);
  store.dispatch(selectFilter('unread'));
  await store.dispatch(unread.first());
  const all = Array.from({ length: 50 }, (_, index) => 50 - index);
  store.dispatch(messagesRead(getMessages(store.getState()).slice(0, 15)));
  leave(all.slice(0, 15));
  await toTheEnd();
  expect(shown()).toEqual(all);
});
