import moment from 'moment-timezone';
import { setLanguage } from '../../../i18n';
import { findRecurrenceOption, recurrenceOptions } from './recurrenceOptions';

afterEach(() => setLanguage('en'));

const textsFor = (day: string) => recurrenceOptions(moment(day), '').map(({ text }) => text);

test('a start suggests its recurrences in the words of the user', () => {
  expect(textsFor('2024-03-15')).toEqual([
    'No recurrence',
    'Everyday',
    "Every week's Friday",
    'Every month on the third Friday',
    'Every year on March 15',
    'Customize...',
  ]);
  setLanguage('fr');
  expect(textsFor('2024-10-25')).toEqual([
    'Aucune récurrence',
    'Tous les jours',
    'Toutes les semaines le vendredi',
    'Tous les mois le quatrième vendredi',
    'Tous les mois le dernier vendredi',
    'Tous les ans le 25 octobre',
    'Personnaliser...',
  ]);
});

test.each([
  ['', 0],
  ['FREQ=DAILY;INTERVAL=1;COUNT=30', 1],
  ['FREQ=MONTHLY;INTERVAL=1;BYDAY=4FR', 3],
  ['FREQ=MONTHLY;INTERVAL=1;BYDAY=-1FR;UNTIL=20250101T045959Z', 4],
  ['FREQ=WEEKLY;INTERVAL=2;BYDAY=FR', 6],
])('the rule "%s" is the suggestion %i of a fourth and last Friday', (rrule, place) => {
  expect(findRecurrenceOption(recurrenceOptions(moment('2024-10-25'), rrule), rrule)).toBe(place);
});
