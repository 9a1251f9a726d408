import { joinPages, latest, newest, shared, sharedNews } from './latest';

test('only the load started last counts', () => {
  const newLoad = latest();
  const first = newLoad();
  const second = newLoad();
  expect([first(), second()]).toEqual([false, true]);
});

test('each load counts, unless one that began later has come before it', () => {
  const newLoad = newest();
  const [first, second, third] = [newLoad(), newLoad(), newLoad()];
  expect([first(), third(), second()]).toEqual([true, true, false]);
});

test('equal requests under way are one; the next one asks again, also after a failure', async () => {
  const load = jest.fn().mockResolvedValueOnce('a').mockRejectedValueOnce(new Error('offline')).mockResolvedValue('b');
  expect(await Promise.all([shared('menu', load), shared('menu', load)])).toEqual(['a', 'a']);
  await expect(shared('menu', load)).rejects.toThrow('offline');
  expect(await shared('menu', load)).toBe('b');
  expect(load).toHaveBeenCalledTimes(3);
});

test('whoever asks for news while they load gets those that come after them, all in one more request', async () => {
  let news = 0;
  const load = jest.fn(async () => ++news);
  const [first, together] = [sharedNews('bell', load), sharedNews('bell', load)];
  await Promise.resolve();
  expect(load).toHaveBeenCalledTimes(1);
  const later = [sharedNews('bell', load), sharedNews('bell', load)];
  expect(await Promise.all([first, together, ...later])).toEqual([1, 1, 2, 2]);
});

test('a page that overlaps the rows held repeats none', () => {
  const [ana, ben, ward] = [
    { kind: 'person', id: 1 },
    { kind: 'person', id: 2 },
    { kind: 'group', id: 2 },
  ];
  const renamed = { ...ben, name: 'Ben' };
  expect(joinPages([ana, ben], [renamed, ward], ({ kind, id }) => `${kind} ${id}`)).toEqual([ana, renamed, ward]);
});
