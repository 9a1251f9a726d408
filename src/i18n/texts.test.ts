/*
 * Checks how the current language turns keys, dates, prices and service codes into text, and that
 * the English and French tables match. Most tests draw a value in English, switch with
 * `setLanguage` and draw it again. The language and the specialties are module state: the first is
 * reset after each test, while the second stays filled for the tests that follow.
 */
import moment from 'moment-timezone';
import { type DateFormat, displayDate, formatCurrency, locale, setLanguage, setSpecialties, t, tCode } from './index';
import { tables } from './texts';

afterEach(() => setLanguage('en'));

test.each([
  ['fr_CA', 'fr'],
  ['fr-CA', 'fr'],
  ['fr', 'fr'],
  ['en', 'en'],
  ['es', 'en'],
])('an account whose language is %s reads %s', (code, language) => {
  setLanguage(code);
  expect(locale).toBe(language);
});

test.each<[DateFormat, string, string]>([
  ['hour_minute', '14:05', '14:05'],
  ['short_month_date', 'Mar 5', '5 mars'],
  ['short_month_date_year', 'Mar 5, 2024', '5 mars 2024'],
  ['short_date_month_year', '5 Mar 2024', '5 mars 2024'],
  ['day', '5', '5'],
  ['day_month_date_year', 'Tue, Mar 5, 2024', 'mar. 5 mars 2024'],
  ['month_date_year', 'March 5, 2024', '5 mars 2024'],
  ['day_abbr_month', '5 Mar', '5 mars'],
  ['abbr_day', 'Tue', 'mar.'],
  ['long_month_year', 'March 2024', 'mars 2024'],
  ['abbr_month_year', 'Mar 2024', 'mars 2024'],
  ['long_day', 'Tuesday', 'mardi'],
  ['long_day_hour_minute', 'Tuesday, 14:05', 'mardi, 14:05'],
  ['long_day_month_date_year', 'Tuesday, March 5, 2024', 'mardi 5 mars 2024'],
  ['long_day_month_date_year_hour_minute', 'Tuesday, March 5, 2024, 14:05', 'mardi 5 mars 2024, 14:05'],
  ['short_day_month_date_year', 'Tue, Mar 5, 2024', 'mar. 5 mars 2024'],
  ['short_day_month_date_year_hour_minute', 'Tue, Mar 5, 2024, 14:05', 'mar. 5 mars 2024, 14:05'],
  ['long_month_hour', 'March 5, 14:05', '5 mars, 14:05'],
  ['year_month_day', '2024-03-05', '2024-03-05'],
])('%s reads "%s" and "%s"', (format, english, french) => {
  // The zone is given here, so the expected 14:05 does not depend on the machine. One moment
  // serves both languages, since `displayDate` sets the locale on a clone at each call.
  const time = moment.tz('2024-03-05T14:05', 'America/Toronto');
  expect(displayDate(format, time)).toBe(english);
  setLanguage('fr');
  expect(displayDate(format, time)).toBe(french);
});

// The table above uses the 5th, where French adds nothing to the number.
test('the first of a month is "1er" in French', () => {
  setLanguage('fr');
  expect(displayDate('month_date_year', moment('2024-05-01'))).toBe('1er mai 2024');
});

test('the count chooses the form, and an empty form stays empty', () => {
  // 0 takes the `zero` form, 1 takes `one` and 200 takes `other`. The empty string must survive as
  // a text of its own and not be taken for a missing one.
  const limits = [0, 1, 200].map((count) => t('calendar.event.maxCharacter', { count }));
  expect(limits).toEqual(['', 'Max. 1 character', 'Max. 200 characters']);
  expect(t('communications.membersOf', { count: 3, base: 10 })).toBe('3/10 members');
});

test('a value that was forgotten is named in its place', () => {
  expect(t('warnings.maxValue')).toBe(' The maximum value is [value]');
});

test('specialties come with each login; one without French shows in English, an unknown one as it is', () => {
  // The code is trimmed and put in lower case when stored, so ` CARD ` is found as `card`.
  setSpecialties([{ code: ' CARD ', descriptions: { en: 'Cardiology', fr: 'Cardiologie' } }]);
  setSpecialties([{ code: 'icu', descriptions: { en: 'Intensive care' } }]);
  setLanguage('fr');
  // `icu` has no French name and falls through to the English table. `constructor` is inherited by
  // every plain object, so it shows as it is only because the look-up accepts own properties
  // alone.
  expect(['card', 'icu', 'constructor'].map((code) => tCode('specialties', code))).toEqual([
    'Cardiologie',
    'Intensive care',
    'constructor',
  ]);
  expect(tCode('specialties', 'dream', { defaultValue: t('search') })).toBe('Rechercher');
});

// Two decimals are made first and closing zeros dropped after: 12.5 becomes 12.50, then 12.5,
// while 1.999 rounds to 2.00 and shows as 2.
test.each([
  [0, '$0', '$0'],
  [100, '$100', '$100'],
  [12.5, '$12.5', '$12,5'],
  [1.999, '$2', '$2'],
])('%d as a price', (amount, english, french) => {
  expect(formatCurrency(amount)).toBe(english);
  setLanguage('fr');
  expect(formatCurrency(amount)).toBe(french);
});

test('both languages fill the same placeholders, and no text that is counted lacks a form', () => {
  // Faults are gathered and compared at the end, so one run names every key that differs.
  const faults: string[] = [];
  const compare = (english: object, french: object, path = '') => {
    for (const [name, text] of Object.entries(english)) {
      const key = path + name;
      const translation = french[name as keyof typeof french];
      const isCounted = typeof text === 'object' && ('zero' in text || 'one' in text);
      // `zero` may be left out, as `other` then serves for 0, but 1 and the larger counts have no
      // such substitute.
      if (isCounted && !('one' in text && 'other' in text)) faults.push(`${key} lacks a form`);
      if (typeof text === 'object' && !isCounted) compare(text, translation, `${key}.`);
      else if (placeholders(text) !== placeholders(translation)) faults.push(`${key} differs in its placeholders`);
    }
  };
  // The specialties are emptied because the test above leaves `icu` in English only, and
  // `placeholders` would throw on its missing translation.
  compare({ ...tables.en, specialties: {} }, tables.fr);
  expect(faults).toEqual([]);
});

function placeholders(text: unknown): string {
  // The whole node is turned into one string, so the forms of a counted text are searched
  // together. Duplicates are dropped and the names sorted, since a translation may repeat or
  // reorder them.
  const names = JSON.stringify(text).match(/\{\{\w+\}\}|%\{\w+\}/g) ?? [];
  return [...new Set(names)].sort().join();
}
