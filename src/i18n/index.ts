import { getLocales } from 'expo-localization';
import moment, { type Moment } from 'moment-timezone';
import { tables } from './texts';
import type { CountedKey, GroupKey, LeafKey, ListKey } from './texts/table';

export * from './dates';

type Texts = typeof tables.en;
export type Language = keyof typeof tables;
export type DateFormat = keyof Texts['date']['formats'];

/** The key of a text. Of the specialties none is certain to exist: `tCode` looks them up. */
export type TextKey = LeafKey<Omit<Texts, 'specialties'>>;

type Values = Record<string, string | number>;
type CountedValues = Values & { count: number };

/**
 * The language of every text. Compiled components keep the texts they have drawn, so a component that outlives a change
 * of language needs it as its `key`.
 */
export let locale: Language = 'en';

/** Of the texts, for any code of an account or a device. */
export const languageOf = (code?: string | null): Language => (code?.toLowerCase().startsWith('fr') ? 'fr' : 'en');

/** Browsers take long to describe their locales, but have a name for the language. */
export const deviceLanguage = () => languageOf(globalThis.navigator?.language ?? getLocales()[0]?.languageCode);

/** Takes the language code of an account or, without one, the language of the device. */
export function setLanguage(code?: string) {
  locale = code ? languageOf(code) : deviceLanguage();
  moment.locale(locale);
  // Screen readers of the preview choose their voice by it.
  if (typeof document !== 'undefined') document.documentElement.lang = locale;
}

/**
 * The text of a key in the current language, with its `{{placeholders}}` filled from the values. `count` chooses the
 * form of a text that depends on it.
 */
export function t(key: TextKey, values?: Values): string;
export function t(key: ListKey<Texts>): string[];
export function t(key: TextKey | CountedKey<Texts>, values: CountedValues): string;
export function t(key: string, values: Values = {}) {
  return textAt(key.split('.'), values) ?? `[${locale}: ${key}]`;
}

/**
 * The text of a member that a code of the service names, such as the kind of an account. The service may send codes
 * that no table holds: they show as they are, or as the `defaultValue` among the values.
 */
export function tCode(group: GroupKey<Texts>, code: string, values: Values = {}): string {
  const text = textAt([...group.split('.'), code], values);
  return typeof text === 'string' ? text : String(values.defaultValue ?? code);
}

/** The names of the specialties come with each login, by code. */
export function setSpecialties(specialties: { code: string; descriptions: Partial<Record<Language, string>> }[]) {
  for (const { code, descriptions } of specialties) {
    const key = code.trim().toLowerCase();
    if (descriptions.en) tables.en.specialties[key] = descriptions.en;
    if (descriptions.fr) tables.fr.specialties[key] = descriptions.fr;
  }
}

/** The time as it reads in its own zone. */
export function displayDate(format: DateFormat, time: Moment): string {
  return time.clone().locale(locale).format(tables[locale].date.formats[format]);
}

/** Whole amounts show no cents. */
export function formatCurrency(amount: number): string {
  const text = amount.toFixed(2).replace(/\.?0+$/, '');
  return `$${locale === 'fr' ? text.replace('.', ',') : text}`;
}

/** A text for the start of a line: in French days and months begin small. */
export const capitalized = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

type Node = string | readonly string[] | { readonly [name: string]: Node };

function textAt(path: string[], values: Values): string | string[] | undefined {
  for (const table of [tables[locale], tables.en]) {
    const text = formFor(values.count, nodeAt(table, path));
    if (typeof text === 'string') return fill(text, values);
    if (Array.isArray(text)) return text.map((item) => fill(item, values));
  }
}

function nodeAt(table: Node, path: string[]): Node | undefined {
  let node: Node | undefined = table;
  for (const name of path) node = isGroup(node) && Object.hasOwn(node, name) ? node[name] : undefined;
  return node;
}

function formFor(count: Values[string] | undefined, node: Node | undefined): Node | undefined {
  if (count === undefined || !isGroup(node)) return node;
  if (count === 0 && node.zero !== undefined) return node.zero;
  return count === 1 ? node.one : node.other;
}

function isGroup(node: Node | undefined): node is { readonly [name: string]: Node } {
  return typeof node === 'object' && !Array.isArray(node);
}

function fill(text: string, values: Values): string {
  // A mark after a blank must not begin a line of its own.
  return text
    .replace(/ (?=[?!:;])/g, '\u00a0')
    .replace(/\{\{(\w+)\}\}|%\{(\w+)\}/g, (_, name, other) => String(values[name ?? other] ?? `[${name ?? other}]`));
}
