import { findMoved, findReplaced } from './useRowPlaces';

const tops = (places: object) => new Map<string, number>(Object.entries(places));
const before = { Ana: 0, Luis: 50, Maria: 100 };

test.each([
  ['nothing, when all stay and others come below them', { ...before, Eve: 150 }, [], []],
  [
    'one that has come on top, and those that it has pushed away',
    { Eve: 0, Ana: 50, Luis: 100, Maria: 150 },
    ['Eve', 'Ana', 'Luis'],
    ['Eve', 'Ana', 'Luis'],
  ],
  ['those that have closed up', { Ana: 0, Maria: 50 }, ['Maria'], ['Maria']],
  ['what a row that has grown has pushed away, though the order is the same', { Ana: 0, Luis: 80 }, ['Luis'], []],
  ['one in the place of another', { Ana: 0, Eve: 50, Maria: 100 }, ['Eve'], ['Eve']],
])('a tap is meant for something else on %s', (_, now, moved, replaced) => {
  expect(findMoved(tops(before), tops(now))).toEqual(moved);
  expect(findReplaced(Object.keys(before), Object.keys(now))).toEqual(replaced);
});
