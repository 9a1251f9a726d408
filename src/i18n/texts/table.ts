/** The forms of a text that depends on a count. Without "zero", none is written like many. */
export type Plural = { zero?: string; one: string; other: string };

type List = readonly string[];

/** What a translation of the table `T` holds: every text of `T`, no other, whatever the words. */
export type Translated<T> = T extends string
  ? string
  : T extends List
    ? string[]
    : T extends Plural
      ? Plural
      : { [K in keyof T]: Translated<T[K]> };

type Names<T> = keyof T & string;

/** The dotted keys of single texts, the forms of plurals among them. */
export type LeafKey<T> = {
  [K in Names<T>]: T[K] extends string ? K : T[K] extends List ? never : `${K}.${LeafKey<T[K]>}`;
}[Names<T>];

/** The dotted keys of texts whose form depends on a count. */
export type CountedKey<T> = {
  [K in Names<T>]: T[K] extends string | List ? never : T[K] extends Plural ? K : `${K}.${CountedKey<T[K]>}`;
}[Names<T>];

/** The dotted keys of lists of texts. */
export type ListKey<T> = {
  [K in Names<T>]: T[K] extends string ? never : T[K] extends List ? K : `${K}.${ListKey<T[K]>}`;
}[Names<T>];

/** The dotted keys of groups, whose members are named by codes of the service or of a calculation. */
export type GroupKey<T> = {
  [K in Names<T>]: T[K] extends string | List | Plural ? never : K | `${K}.${GroupKey<T[K]>}`;
}[Names<T>];
