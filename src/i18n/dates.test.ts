/*
 * Checks that days, hours and weeks follow the account's zone and first weekday, not those of the
 * device or the language. Each test first sets the module-wide default zone, language or week
 * start, because the functions under test read them from shared state. The zone of the device is
 * then played by the real `TZ`, which is put back at the end.
 */
import { runInThisContext } from 'node:vm';
import moment from 'moment-timezone';
import { displayDate, endOfWeek, setLanguage, setStartBySunday, startOfWeek, toDayString, week } from './index';

// Jest hands tests a copy of the environment; the zone of dates follows the real one.
const environment: NodeJS.ProcessEnv = runInThisContext('process').env;
const ownZone = environment.TZ;

beforeEach(() => {
  moment.tz.setDefault('America/Toronto');
  setLanguage('en');
});

afterAll(() => {
  moment.tz.setDefault();
  // Assigning `undefined` to an environment variable would store the text "undefined", so a zone
  // that was unset has to be deleted.
  if (ownZone === undefined) delete environment.TZ;
  else environment.TZ = ownZone;
});

describe.each(['America/Vancouver', 'Europe/Paris', 'America/Toronto'])('on a device in %s', (zone) => {
  beforeEach(() => {
    environment.TZ = zone;
  });

  // The offsets differ because Toronto is at -04:00 from March 10 and at -05:00 from November 3.
  // The late shift is the one that would change its day: 23:30 in Toronto is already 05:30 on
  // March 6 in Paris.
  test.each([
    ['an ordinary morning', '2024-01-15T08:00:00-05:00'],
    ['the morning after the clocks went forward', '2024-03-10T08:00:00-04:00'],
    ['the morning after they went back', '2024-11-03T08:00:00-05:00'],
    ['late in the evening', '2024-03-05T23:30:00-05:00'],
  ])('a shift in Toronto keeps its hour and day: %s', (_, text) => {
    const time = moment(text);
    // The expected values are cut from the text itself, `2024-01-15` and `08:00` in the first row,
    // so no date library has a part in them.
    const [day, hour] = [text.slice(0, 10), text.slice(11, 16)];

    expect(displayDate('hour_minute', time)).toBe(hour);
    expect(toDayString(time)).toBe(day);
  });
});

describe.each(['en', 'fr'])('weeks while the language is %s', (language) => {
  // January 1, 2025 is a Wednesday, so its week crosses the year. December 29 is a Sunday: it
  // opens its week or closes it, depending on the switch. The last two rows hold days of 23 and 25
  // hours.
  test.each([
    { sunday: true, day: '2025-01-01T15:00', first: '2024-12-29', last: '2025-01-04' },
    { sunday: false, day: '2025-01-01T15:00', first: '2024-12-30', last: '2025-01-05' },
    { sunday: true, day: '2024-12-29T15:00', first: '2024-12-29', last: '2025-01-04' },
    { sunday: false, day: '2024-12-29T15:00', first: '2024-12-23', last: '2024-12-29' },
    { sunday: true, day: '2024-03-10T15:00', first: '2024-03-10', last: '2024-03-16' },
    { sunday: false, day: '2024-11-03T23:00', first: '2024-10-28', last: '2024-11-03' },
  ])('$day lies between $first and $last', ({ sunday, day, first, last }) => {
    setLanguage(language);
    setStartBySunday(sunday);
    const time = moment(day);

    expect(startOfWeek(time).format('YYYY-MM-DD HH:mm:ss.SSS')).toBe(`${first} 00:00:00.000`);
    expect(endOfWeek(time).format('YYYY-MM-DD HH:mm:ss.SSS')).toBe(`${last} 23:59:59.999`);
    expect(time.isSame(moment(first), week()) && time.isSame(moment(last), week())).toBe(true);
    // One day before the first must fall outside, or a unit that is too wide would pass the line
    // above.
    expect(time.isSame(moment(first).subtract(1, 'day'), week())).toBe(false);
    // `startOf` and `endOf` change the moment they are called on; this fails if the helpers stop
    // cloning.
    expect(time.format('YYYY-MM-DDTHH:mm')).toBe(day);
  });
});
