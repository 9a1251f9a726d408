import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { PullToRefresh } from '../../platform/PullToRefresh';
import { signals } from '../../rest/events';
import { Touchable } from '../buttons/Touchable';
import { PagedList } from './PagedList';
import { usePages } from './usePages';

const mockToast = jest.fn();
jest.mock('../overlays/ToastMessage', () => ({ ToastMessage: (options: object) => mockToast(options) }));

interface Person {
  id: number;
  name: string;
}

/** The requests that wait for an answer, by search and page. */
let waiting: Map<string, { answer: (page: { rows: Person[]; total?: number }) => void; refuse: () => void }>;
const fetch = jest.fn(
  (query: string, page: number) =>
    new Promise<{ rows: Person[]; total?: number }>((answer, refuse) => {
      waiting.set(`${query} ${page}`, { answer, refuse: () => refuse(new Error('offline')) });
    }),
);
const people = (...names: string[]) => names.map((name) => ({ id: name.length, name }));
const answer = (asked: string, rows: Person[], total?: number) =>
  act(async () => waiting.get(asked)?.answer({ rows, total }));
const refuse = (asked: string) => act(async () => waiting.get(asked)?.refuse());
const asked = () => fetch.mock.calls.map(([query, page]) => `${query} ${page}`);

let pages: ReturnType<typeof usePages<Person>>;
let picked: string[];
/** Whoever is picked leaves the list. */
function Search({ filter }: { filter?: string }) {
  pages = usePages(fetch, ({ id }) => id, { filter });
  const [chosen, setChosen] = useState<string[]>([]);
  picked = chosen;
  return (
    <PagedList
      {...pages}
      rows={pages.rows.filter(({ name }) => !chosen.includes(name))}
      keyExtractor={({ id }) => `${id}`}
      refreshable
      renderItem={({ item }) => (
        <Touchable key={item.id} onPress={() => setChosen([...chosen, item.name])}>
          <Text>{item.name}</Text>
        </Touchable>
      )}
      empty={<Text>Nobody</Text>}
    />
  );
}
const names = () => pages.rows.map(({ name }) => name);

let list: ReturnType<typeof render>;
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  waiting = new Map();
  list = render(<Search />);
});
afterEach(() => jest.useRealTimers());

test('pages are joined up to the total, or to a page that brings nobody new', async () => {
  await answer(' 1', people('Ana', 'Luis'), 4);
  expect(pages.hasMore).toBe(true);
  act(() => void pages.onMore());
  await answer(' 2', people('Luis', 'Maria', 'Amelie'), 4);
  expect([names(), pages.hasMore]).toEqual([['Ana', 'Luis', 'Maria', 'Amelie'], false]);

  act(() => void pages.search('a'));
  await answer('a 1', people('Ana'));
  expect(pages.hasMore).toBe(true);
  act(() => void pages.onMore());
  await answer('a 2', people('Ana'));
  expect(pages.hasMore).toBe(false);
});

test('only the latest search counts, and the next page goes on with what is shown, not with what is being typed', async () => {
  act(() => void pages.search('an'));
  act(() => void pages.search('ana'));
  await answer('ana 1', people('Ana'), 2);
  await answer('an 1', people('Luis'), 1);
  await refuse(' 1');
  expect(names()).toEqual(['Ana']);

  act(() => pages.searchSoon('anab', 200));
  act(() => void pages.onMore());
  expect(asked().at(-1)).toBe('ana 2');
});

test('a search waits for a pause in typing, and one that is asked for at once calls it off', async () => {
  for (const text of ['l', 'lu']) act(() => pages.searchSoon(text, 200));
  act(() => jest.advanceTimersByTime(199));
  expect(asked()).toEqual([' 1']);
  act(() => jest.advanceTimersByTime(1));
  expect(asked()).toEqual([' 1', 'lu 1']);

  act(() => pages.searchSoon('lui', 200));
  act(() => void pages.search(''));
  act(() => jest.advanceTimersByTime(200));
  expect(asked()).toEqual([' 1', 'lu 1', ' 1']);
});

test('"nothing here" comes only after an empty answer, a failure offers to try again', async () => {
  const isEmpty = () => screen.queryByText('Nobody') !== null;
  expect(isEmpty()).toBe(false);
  await refuse(' 1');
  expect(isEmpty()).toBe(false);
  fireEvent.press(screen.getByText('Retry'));
  await answer(' 1', []);
  expect(isEmpty()).toBe(true);
});

test('what is held outlives the failure of its own reload, but does not answer another search', async () => {
  await answer(' 1', people('Ana'), 1);
  act(() => void pages.onReload());
  await refuse(' 1');
  expect(names()).toEqual(['Ana']);

  act(() => void pages.search('x'));
  expect(names()).toEqual(['Ana']);
  await refuse('x 1');
  expect(names()).toEqual([]);
  fireEvent.press(screen.getByText('Retry'));
  expect(asked().at(-1)).toBe('x 1');
});

test('all pages held are loaded again in one step, and nobody hears of it when that fails', async () => {
  await answer(' 1', people('Ana', 'Luis'), 4);
  act(() => void pages.onMore());
  await answer(' 2', people('Maria', 'Amelie'), 4);

  const outdate = () => act(async () => signals.emit('outdated'));
  await outdate();
  await answer(' 1', people('Eve', 'Luis'), 3);
  expect(names()).toEqual(['Ana', 'Luis', 'Maria', 'Amelie']);
  await answer(' 2', people('Maria'), 3);
  expect(names()).toEqual(['Eve', 'Luis', 'Maria']);

  await outdate();
  await refuse(' 1');
  expect([pages.load, names().length]).toEqual(['loaded', 3]);
});

test('the rows of another filter are gone at once', async () => {
  await answer(' 1', people('Ana'), 1);
  list.rerender(<Search filter="surgery" />);
  expect([pages.load, names()]).toEqual(['loading', []]);
  await refuse(' 1');
  expect([pages.load, names()]).toEqual(['failed', []]);
});

test('a refresh that was asked for and fails says so', async () => {
  const refresh = () => act(() => void screen.UNSAFE_getByType(PullToRefresh).props.onRefresh());
  await answer(' 1', people('Ana'), 1);
  refresh();
  await refuse(' 1');
  expect(mockToast).toHaveBeenCalledTimes(1);
  refresh();
  await answer(' 1', people('Ana'), 1);
  expect(mockToast).toHaveBeenCalledTimes(1);
});

test('a row that a search has just put under the finger takes no tap, but quick picks all count', async () => {
  const tap = (name: string) => fireEvent.press(screen.getByText(name));
  await answer(' 1', people('Ana', 'Luis', 'Maria'), 3);
  for (const name of ['Ana', 'Luis']) tap(name);
  expect(picked).toEqual(['Ana', 'Luis']);

  act(() => jest.advanceTimersByTime(500));
  act(() => void pages.search('a'));
  await answer('a 1', people('Amelie', 'Maria'), 2);
  tap('Amelie');
  expect(picked).toEqual(['Ana', 'Luis']);
  act(() => jest.advanceTimersByTime(400));
  tap('Amelie');
  expect(picked).toEqual(['Ana', 'Luis', 'Amelie']);
});

test('a row that stays where it is takes a tap, whatever has just come below it', async () => {
  await answer(' 1', people('Ana', 'Luis'), 2);
  act(() => jest.advanceTimersByTime(5000));
  act(() => void pages.search('a'));
  await answer('a 1', people('Ana', 'Maria'), 2);
  for (const name of ['Maria', 'Ana']) fireEvent.press(screen.getByText(name));
  expect(picked).toEqual(['Ana']);
});

test('a damaged record costs its row, and is reported', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  await answer(' 1', [{ id: 1, name: {} as string }, ...people('Ana')], 2);
  expect(screen.getByText('Ana')).toBeTruthy();
  expect(warn).toHaveBeenCalledTimes(1);
});
