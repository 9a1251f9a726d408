import { parseList, parseTime, pick, recordOf } from './record';

interface NoteFields {
  id?: number;
  text: string;
  read: boolean;
}

class Note extends recordOf<NoteFields>({ id: undefined, text: 'empty', read: false }) {
  title() {
    return `#${this.id} ${this.text}`;
  }
}

test('takes defaults only for fields that are not named, and drops what is no field', () => {
  const note = new Note({ id: 1, text: undefined, colour: 'red' } as Partial<NoteFields>);
  expect({ ...note }).toEqual({ id: 1, text: undefined, read: false });
  expect('colour' in note).toBe(false);
});

test('a change gives a copy of the same kind and leaves the record alone', () => {
  const note = new Note({ id: 1, text: 'rounds' });
  const changed = note.set('text', 'ward');
  expect(changed.title()).toBe('#1 ward');
  expect(changed).toBeInstanceOf(Note);
  expect(note.title()).toBe('#1 rounds');
  expect(note.merge({ id: 2, read: true })).toMatchObject({ id: 2, text: 'rounds', read: true });
});

test('what the service sends as null is absent, however it comes into a record', () => {
  const nothing = null as never;
  const note = new Note({ id: nothing }).set('text', nothing).merge({ read: nothing });
  expect({ ...note }).toEqual({ id: undefined, text: undefined, read: undefined });
});

test.each([
  [7, '7'],
  [{ en: 'Emergency' }, undefined],
])('%j as a name is read as %j: it must not break what is sorted and searched by names', (name, read) => {
  class Ward extends recordOf<{ name?: string }>({ name: undefined }) {}
  expect(new Ward({ name } as never).name).toBe(read);
});

test('equality looks at ids, and two absent records are equal', () => {
  expect(Note.areEquals(undefined, null)).toBe(true);
  expect(Note.areEquals(new Note({ id: 1 }), undefined)).toBe(false);
  expect(Note.areEquals(new Note({ id: 1, text: 'a' }), new Note({ id: 1, text: 'b' }))).toBe(true);
});

test.each([
  [{ is_read: false, isRead: true }, true],
  [{ is_read: true }, true],
  [{ isRead: false }, false],
  [{}, undefined],
  [undefined, undefined],
])('picks the first truthy key of %j', (json, expected) => {
  expect(pick(json, 'is_read', 'isRead')).toBe(expected);
});

test('a list keeps the rows that can be read', () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const rows = [{ id: { value: 1 } }, null, {}, { id: { value: 2 } }];
  expect(parseList(rows, (row) => row.id.value)).toEqual([1, 2]);
  expect(parseList({ id: 1 }, (row) => row)).toEqual([]);
});

test.each([null, '', 'soon', '2026-02-30T08:00:00Z'])('%j is no time', (json) => {
  expect(parseTime(json)).toBeUndefined();
});
