import moment, { type Moment } from 'moment-timezone';
import 'moment/locale/fr';

// French weeks start on Monday for the library, but it is the account that decides, whatever the language.
moment.updateLocale('fr', { week: { dow: 0, doy: 6 } });
moment.locale('en');

/** Whether weeks start on Sunday. The account decides at login; until then they do. */
export let startBySunday = true;

export function setStartBySunday(value: boolean) {
  startBySunday = value;
}

/** The unit in which two days lie in the same displayed week. */
export function week(): 'week' | 'isoWeek' {
  return startBySunday ? 'week' : 'isoWeek';
}

export function startOfWeek(time: Moment): Moment {
  return time.clone().startOf(week());
}

export function endOfWeek(time: Moment): Moment {
  return time.clone().endOf(week());
}

/** The seven days of the week that the day lies in. */
export function weekOf(day: Moment): Moment[] {
  return [0, 1, 2, 3, 4, 5, 6].map((offset) => startOfWeek(day).add(offset, 'days'));
}

/** Without a zone of its own an account lives in that of the phone. */
export const setTimezone = (zone?: string) => moment.tz.setDefault(zone);

export function nowWithTimezone(): Moment {
  return moment();
}

/** The day as the service writes it, read in the time's own zone. */
export function toDayString(time: Moment): string {
  return time.format('YYYY-MM-DD');
}
