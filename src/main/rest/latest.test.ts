import { joinPages, latest, shared } from './latest';

test('only the load started last counts', () => {
  const newLoad = latest();
  const first = newLoad();
  const second = newLoad();
  expect([first(), second()]).toEqual([false, true]);
});

test('equal requests under way are one; the next one asks again, also after a failure', async () => {
  const load = jest.fn().mockResolvedValueOnce('a').mockRejectedValueOnce(new Error('offline')).mockResolvedValue('b');
  expect(await Promise.all([shared('menu', load), shared('menu', load)])).toEqual(['a', 'a']);
  await expect(shared('menu', load)).rejects.toThrow('offline');
  expect(await shared('menu', load)).toBe('b');
  expect(load).toHaveBeenCalledTimes(3);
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
