import moment from 'moment-timezone';
import { setLanguage } from '../../../i18n';
import { parseRRuleToTranslatedString } from './recurrenceText';

beforeEach(() => moment.tz.setDefault('America/Toronto'));
afterEach(() => {
  moment.tz.setDefault();
  setLanguage('en');
});

test.each([
  ['FREQ=DAILY', 'Every day', 'Tous les jours'],
  [
    'FREQ=WEEKLY;INTERVAL=2;BYDAY=WE,MO',
    'Every 2 weeks, on Monday and Wednesday',
    'Toutes les 2 semaines, les lundi et mercredi',
  ],
  [
    'FREQ=WEEKLY;INTERVAL=1;BYDAY=FR,MO,WE;COUNT=1',
    'Every week, on Monday, Wednesday and Friday, for 1 time',
    'Toutes les semaines, les lundi, mercredi et vendredi, à 1 reprise',
  ],
  [
    'FREQ=MONTHLY;INTERVAL=1;BYDAY=-1FR;COUNT=12',
    'Every month, on the last Friday, for 12 times',
    'Tous les mois, le dernier vendredi, à 12 reprises',
  ],
  ['FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=28,29,30;BYSETPOS=-1', 'Every month, on day 30', 'Tous les mois, le 30'],
  ['FREQ=YEARLY;INTERVAL=1;BYMONTH=3;BYMONTHDAY=15', 'Every year, on March 15', 'Tous les ans, le 15 mars'],
  // Still the 15th where the user is.
  [
    'FREQ=DAILY;INTERVAL=1;COUNT=4;UNTIL=20260316T035959Z',
    'Every day, until March 15, 2026',
    "Tous les jours, jusqu'au 15 mars 2026",
  ],
])('%s reads "%s"', (rule, english, french) => {
  expect(parseRRuleToTranslatedString(rule)).toBe(english);
  setLanguage('fr_CA');
  expect(parseRRuleToTranslatedString(rule)).toBe(french);
});

test.each([
  ['a daily one', 'FREQ=DAILY;INTERVAL=1', '2026-03-02', '2026-03-11', 'March 10'],
  ['one of two days', 'FREQ=WEEKLY;INTERVAL=1;BYDAY=MO,WE', '2026-03-02', '2026-03-09', 'March 4'],
  ['one of every other week', 'FREQ=WEEKLY;INTERVAL=2;BYDAY=MO', '2026-03-02', '2026-03-30', 'March 16'],
  ['one of the last Fridays', 'FREQ=MONTHLY;INTERVAL=1;BYDAY=-1FR', '2026-02-27', '2026-04-24', 'March 27'],
  [
    'one of the ends of months',
    'FREQ=MONTHLY;INTERVAL=1;BYMONTHDAY=28,29,30,31;BYSETPOS=-1',
    '2026-01-31',
    '2026-03-31',
    'February 28',
  ],
  ['a yearly one', 'FREQ=YEARLY;INTERVAL=1;BYMONTH=3;BYMONTHDAY=15', '2026-03-15', '2028-03-15', 'March 15, 2027'],
])('of a series that was cut the last day is told: %s', (_, rule, first, gone, last) => {
  const at = (day: string) => moment.tz(`${day}T07:15`, 'America/Toronto');
  const cut = `${rule};UNTIL=${at(gone).subtract(1, 's').utc().format('YYYYMMDD[T]HHmmss[Z]')}`;
  expect(parseRRuleToTranslatedString(cut, at(first))).toContain(`, until ${last}`);
});
