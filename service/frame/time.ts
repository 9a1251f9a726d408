import moment from 'moment-timezone';
import type { Instant } from './clock';
import { invalid } from './failure';

/** A calendar day, as in "2026-12-21". Days compare as texts. */
export type Day = string;

export const hour = 3_600_000;
export const hospitalZone = 'America/Toronto';

/** How far a zone's clocks are ahead of UTC, in milliseconds; by the same data as in the application. */
function offsetAt(instant: Instant, zone: string): number {
  const rules = moment.tz.zone(zone);
  if (!rules) throw new Error(`No time zone ${zone}`);
  return -rules.utcOffset(instant) * 60_000;
}

/** "2026-12-21T08:00:00-05:00" */
export function timeText(instant: Instant, zone = hospitalZone): string {
  const local = new Date(instant + offsetAt(instant, zone)).toISOString().slice(0, 19);
  return local + offsetText(instant, zone);
}

/** "-05:00" */
export function offsetText(instant: Instant, zone: string): string {
  const minutes = offsetAt(instant, zone) / 60_000;
  const size = Math.abs(minutes);
  const digits = (value: number) => String(value).padStart(2, '0');
  return `${minutes < 0 ? '-' : '+'}${digits(Math.floor(size / 60))}:${digits(size % 60)}`;
}

export function dayOf(instant: Instant, zone = hospitalZone): Day {
  return new Date(instant + offsetAt(instant, zone)).toISOString().slice(0, 10);
}

export function addDays(day: Day, days: number): Day {
  return new Date(Date.parse(`${day}T00:00:00Z`) + days * 24 * hour).toISOString().slice(0, 10);
}

export function daysBetween(from: Day, to: Day): number {
  return (Date.parse(to) - Date.parse(from)) / (24 * hour);
}

/** 0 is Sunday. */
export function weekday(day: Day): number {
  return new Date(`${day}T00:00:00Z`).getUTCDay();
}

/** The moment at which a zone's clocks show that time on that day. */
export function momentOf(day: Day, time = '00:00', zone = hospitalZone): Instant {
  const asUtc = Date.parse(`${day}T${time}Z`);
  const guess = asUtc - offsetAt(asUtc, zone);
  return asUtc - offsetAt(guess, zone);
}

/** The same time on the clocks, that many days later. */
export function laterBy(instant: Instant, days: number, zone = hospitalZone): Instant {
  const local = instant + offsetAt(instant, zone) + days * 24 * hour;
  return local - offsetAt(local - offsetAt(instant, zone), zone);
}

/** From one moment up to, and without, another. */
export interface Span {
  start: Instant;
  end: Instant;
}

export const overlap = (a: Span, b: Span) => a.start < b.end && b.start < a.end;

/** Whole days, both included. */
export const spanOfDays = (first: Day, last: Day, zone = hospitalZone): Span => ({
  start: momentOf(first, '00:00', zone),
  end: momentOf(addDays(last, 1), '00:00', zone),
});

const dayForm = /^\d{4}-\d\d-\d\d$/;

export function readDay(text: string): Day {
  if (!dayForm.test(text) || Number.isNaN(Date.parse(text))) throw invalid();
  return text;
}

/** Reads every form in which the client writes a time; a mere day is its beginning in the hospital. */
export function readTime(text: string): Instant {
  if (dayForm.test(text)) return momentOf(readDay(text));
  // The "+" of an offset arrives as a blank when nobody encoded it.
  const instant = Date.parse(text.replace(/(T[\d:.]+) (\d\d:?\d\d)$/, '$1+$2').replace(/GMT (\d{4})/, 'GMT+$1'));
  if (Number.isNaN(instant)) throw invalid();
  return instant;
}
