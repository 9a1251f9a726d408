import type { AccountFacts } from '../contacts/people';
import type { Session } from '../session/sessions';
import type { Store } from '../store';
import type { Instant } from './clock';
import { invalid, notFound, unauthorized } from './failure';
import type { UploadedForm } from './multipart';
import { type Day, readDay, readTime } from './time';

/** One request of the client, with everything needed to answer it. */
export class ServiceRequest {
  /** Headers of the answer besides the usual ones, such as totals. */
  readonly answerHeaders: Record<string, string> = {};

  constructor(
    readonly store: Store,
    readonly session: Session | undefined,
    private readonly parts: Record<string, string>,
    readonly query: URLSearchParams,
    readonly headers: Record<string, string | string[] | undefined>,
    private readonly content: unknown,
  ) {}

  /** The signed-in account. */
  get me(): AccountFacts {
    if (!this.session) throw unauthorized();
    return this.store.account(this.session.accountId);
  }

  /** A number in the path: `{shift}` is `id('shift')`. */
  id(name: string): number {
    const id = Number(this.word(name));
    if (!Number.isSafeInteger(id)) throw notFound();
    return id;
  }

  /** A text in the path. */
  word(name: string): string {
    const word = this.parts[name];
    if (word === undefined) throw new Error(`The path has no {${name}}`);
    return word;
  }

  /** A text of the query, empty when it is absent. */
  text(name: string): string {
    return this.query.get(name) ?? '';
  }

  flag(name: string): boolean {
    return ['true', '1'].includes(this.text(name));
  }

  /** A list of the query in either form: `ids=3,7` or `ids[]=3&ids[]=7`. */
  list(name: string): string[] {
    return [...this.query.getAll(`${name}[]`), ...this.text(name).split(',')].filter((element) => element !== '');
  }

  ids(name: string): number[] {
    return this.list(name).map((element) => {
      const id = Number(element);
      if (!Number.isSafeInteger(id)) throw invalid();
      return id;
    });
  }

  day(name: string): Day {
    return readDay(this.text(name));
  }

  time(name: string): Instant {
    return readTime(this.text(name));
  }

  /**
   * The JSON body. Nothing in it is certain: the client may have left anything out, which `null` says too. What others
   * will read needs an example: whatever isn't of its kind is refused.
   */
  body<T extends object>(example: Partial<T> = {}): Partial<T> {
    if (!isLike({}, this.content)) throw invalid();
    const sent = { ...(this.content as Partial<T>) };
    for (const name of Object.keys(example) as (keyof T)[]) {
      if (sent[name] === null) delete sent[name];
      else if (sent[name] !== undefined && !isLike(example[name], sent[name])) throw invalid();
    }
    return sent;
  }

  /** The fields and the file of an upload. */
  form(): UploadedForm {
    const form = this.body<UploadedForm>();
    if (!form.fields) throw invalid();
    return { fields: form.fields, file: form.file };
  }

  /** The page that was asked for, counted from 1, out of all entries. */
  page<T>(entries: T[], usualSize = 20): T[] {
    const number = Number(this.text('page') || 1);
    const size = Number(this.text('per_page') || this.text('perPage') || this.text('itemPerPage') || usualSize);
    if (!(number >= 1) || !(size >= 1)) throw invalid();
    return entries.slice((number - 1) * size, number * size);
  }
}

/** Whether a value is of the kind of an example, with all that this one holds. Of a list the first element stands for all. */
function isLike(example: unknown, value: unknown): boolean {
  if (typeof example !== 'object' || example === null) return typeof value === typeof example;
  if (Array.isArray(example)) {
    return Array.isArray(value) && (example.length === 0 || value.every((element) => isLike(example[0], element)));
  }
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return false;
  return Object.entries(example).every(([name, part]) => isLike(part, (value as Record<string, unknown>)[name]));
}

/** An answer that isn't JSON: a page, a picture, a file. */
export class Content {
  constructor(
    readonly type: string,
    readonly bytes: Buffer | string,
    readonly headers: Record<string, string> = {},
  ) {}
}

/**
 * What an area answers: `'GET api/v2/groups/{group}/events': (request): Events => …`.
 * A returned value goes out as JSON, nothing returned means 204, and a thrown `Failure` is the refusal.
 */
export type Requests = Record<string, (request: ServiceRequest) => unknown>;
