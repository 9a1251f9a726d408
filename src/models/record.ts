import moment, { type Moment } from 'moment-timezone';
import { sharedTime } from './sharedTime';

/** One object of the service's JSON, before it has become a record. */
// biome-ignore lint/suspicious/noExplicitAny: what the service sends is unknown until it is parsed
export type Json = any;

/** What the service names by a code of its own. The id is for the records that have one. */
export type Mnemonic = { mnemonic?: string; id?: unknown };

interface RecordMethods<Fields> {
  /** A copy that differs in that one field. */
  set<Name extends keyof Fields>(field: Name, value: Fields[Name]): this;
  /** A copy that differs in the given fields. */
  merge(fields: Partial<Fields>): this;
}

interface RecordClass<Fields, Base> {
  new (fields?: Partial<Fields>): Base & Readonly<Fields> & RecordMethods<Fields>;
  areEquals(a?: { id?: unknown } | null, b?: { id?: unknown } | null): boolean;
}

/** Things are sorted, searched and called by these everywhere: a damaged one must not take what is around it along. */
const isName = (field: PropertyKey) => /(name|label|acronym|title)$/i.test(String(field));

/** A text, also where its digits came without quotes; absent when it is anything else. */
export function parseText(json: Json): string | undefined {
  if (typeof json === 'number') return `${json}`;
  return typeof json === 'string' ? json : undefined;
}

/**
 * The base class of a record with these fields and their defaults:
 * `class Note extends recordOf<NoteFields>({ id: undefined, text: '' }) { … }`.
 *
 * Records are immutable and shared. A field that is named with an absent value is absent; only a field that isn't
 * named takes its default. The service's null is an absent value too, so no record holds null.
 *
 * A record that extends another gives the defaults of its own fields, and that other:
 * `class Memo extends recordOf<MemoFields, Note>({ urgent: false }, Note) { … }`.
 */
export function recordOf<Fields extends object, Base extends object = object>(
  defaults: { [Name in Exclude<keyof Required<Fields>, keyof Base>]: Fields[Name] },
  Extended: new (fields?: Partial<Fields>) => object = class {},
) {
  const fieldNames = Object.keys(defaults) as (keyof Fields)[];
  const texts = new Set(fieldNames.filter(isName));

  class BaseRecord extends Extended {
    constructor(fields: Partial<Fields> = {}) {
      super(fields);
      const record = this as object as Record<keyof Fields, unknown>;
      for (const name of fieldNames) {
        const value = name in fields ? (fields[name] ?? undefined) : (defaults as Fields)[name];
        record[name] = texts.has(name) ? parseText(value) : value;
      }
    }

    set(field: keyof Fields, value: unknown) {
      return this.merge({ [field]: value } as Partial<Fields>);
    }

    merge(fields: Partial<Fields>) {
      return new (this.constructor as typeof BaseRecord)({ ...this, ...fields });
    }

    static areEquals(a?: { id?: unknown } | null, b?: { id?: unknown } | null) {
      return a && b ? a.id === b.id : !a && !b;
    }
  }

  return BaseRecord as unknown as RecordClass<Fields, Base>;
}

/** The first truthy value among these keys, else the value of the last one. */
export function pick(json: Json, ...keys: string[]): Json {
  for (const key of keys) if (json?.[key]) return json[key];
  return json?.[keys[keys.length - 1] ?? ''];
}

/** Some answers write as a text what is a number in others. */
export const parseId = (json: Json): number | undefined => (json ? Number(json) : undefined);

/** The rows of a list that can be read; an unreadable row costs itself, a missing list gives none. */
export function parseList<T>(json: Json, parse: (row: Json) => T | undefined): T[] {
  if (!Array.isArray(json)) return [];
  return json.flatMap((row) => {
    try {
      const parsed = row ? parse(row) : undefined;
      return parsed === undefined ? [] : [parsed];
    } catch (error) {
      if (__DEV__) console.warn('An unreadable row was left out:', error);
      return [];
    }
  });
}

/** The rows of one answer tell few different times, and reading them is most of the work. */
const timesOfAnswer = new Map<string, Moment>();

/** A time of the service, shown in the account's time zone unless another is given; absent when there is none to read. */
export function parseTime(json: Json, zone?: string): Moment | undefined {
  if (!json) return undefined;
  if (typeof json !== 'string' || !zone) return readTime(json, zone);
  const key = `${json} ${zone}`;
  const known = timesOfAnswer.get(key);
  if (known) return known;
  if (timesOfAnswer.size === 0) Promise.resolve().then(() => timesOfAnswer.clear());
  const time = readTime(json, zone);
  if (time) timesOfAnswer.set(key, time);
  return time;
}

/** Days on which somebody is absent, and parts of them, are the hospital's: they stay the same ones for a reader elsewhere. */
export const withoutZone = (time?: string) => time?.replace(/[+-]\d\d:\d\d$/, '');

function readTime(json: Json, zone?: string) {
  const time = typeof json === 'string' ? moment(json, moment.ISO_8601) : moment(json);
  if (!time.isValid()) return undefined;
  return sharedTime(zone ? time.tz(zone) : time);
}
