import { Account } from '../../../models/account';
import { findMentionQuery, mention, nothingWritten, trimStart, type Written, write } from './mentions';

const ann = new Account({ id: 2, firstName: 'Ann', lastName: 'Lee' });
const otherAnn = new Account({ id: 3, firstName: 'Ann', lastName: 'Lee' });
const elise = new Account({ id: 4, firstName: 'Élise', lastName: 'Roy', fullName: 'Élise M. Roy' });
const members = [ann, elise];

const typed = (text: string, caret = text.length): Written => ({ ...nothingWritten, text, caret });
const places = ({ mentions }: Written) =>
  mentions.map(({ accountId, firstIndex, lastIndex }) => [accountId, firstIndex, lastIndex]);

const greeting = mention(typed('Hi @an'), 3, ann);

test('a member takes the place of what was typed of the name', () => {
  expect(greeting).toEqual({
    text: 'Hi @Ann Lee',
    caret: 11,
    mentions: [{ accountId: 2, firstIndex: 3, lastIndex: 11, text: '@Ann Lee' }],
  });
});

test.each<[change: string, text: string, caret: number, expected: number[][]]>([
  ['typing before it', 'Oh Hi @Ann Lee', 3, [[2, 6, 14]]],
  ['typing after it', 'Hi @Ann Lee now', 15, [[2, 3, 11]]],
  ['a letter taken from it', 'Hi @Ann Le', 10, []],
  ['a letter put into it', 'Hi @Anne Lee', 8, []],
  ['everything replaced', 'Bye', 3, []],
])('a mention after %s', (_case, text, caret, expected) => {
  expect(places(write(greeting, text, caret))).toEqual(expected);
  // Phones tell the caret later: what was typed at the known one is found all the same.
  const place = caret - (text.length - greeting.text.length);
  expect(places(write({ ...greeting, caret: place }, text))).toEqual(expected);
});

test.each<[deleted: string, caret: number, left: number]>([
  ['first', 0, 3],
  ['second', 8, 2],
])('of two people with one name, the %s is deleted: the other one stays', (_case, caret, left) => {
  const first = write(mention(typed('@a'), 0, ann), '@Ann Lee @a', 11);
  const both = mention(first, 9, otherAnn);
  expect(places(both)).toEqual([
    [2, 0, 8],
    [3, 9, 17],
  ]);
  expect(places(write(both, '@Ann Lee', caret))).toEqual([[left, 0, 8]]);
});

test('blanks before a text go, and the caret stays where one writes on', () => {
  const pasted = write(greeting, `\n  ${greeting.text}`, 3);
  expect(trimStart(pasted)).toEqual({ ...greeting, caret: 0 });
  expect(trimStart({ ...pasted, caret: pasted.text.length })).toEqual(greeting);
});

test.each<[text: string, word: string | undefined]>([
  ['@', ''],
  ['Hi @an', 'an'],
  ['Hi\n@an', 'an'],
  ['Hi @ann l', 'ann l'],
  ['Hi @elise ', 'elise '],
  ['Hi @elise r', 'elise r'],
  ['Hi @elise m. r', 'elise m. r'],
  ['Hi @an now', undefined],
  ['Hi @ an', undefined],
  ['Hi @an\n', undefined],
  ['ann@lee', undefined],
  ['Hi', undefined],
])('%j looks for %j', (text, word) => {
  expect(findMentionQuery(typed(text), members)?.word).toBe(word);
});

test('what is a mention already looks for nobody', () => {
  expect(findMentionQuery(greeting, [...members, otherAnn])).toBeUndefined();
});
