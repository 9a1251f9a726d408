/** The forms of a text that depends on a count. Without "zero", none is written like many. */
export type Plural = { zero?: string; one: string; other: string };

/** What a translation of the table `T` holds: every text of `T`, no other, whatever the words. */
export type Translated<T> = T extends string
  ? string
  : T extends readonly string[]
    ? string[]
    : T extends Plural
      ? Plural
      : { [K in keyof T]: Translated<T[K]> };
