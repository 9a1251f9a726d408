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
