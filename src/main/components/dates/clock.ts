import moment, { type Moment } from 'moment-timezone';
import { useSyncExternalStore } from 'react';
import { nowWithTimezone, toDayString } from '../../../i18n';
import { signals } from '../../rest/events';

// Whatever is drawn from the clock takes its time from here, and so moves on by itself.

const MINUTE = 60_000;

const listeners = new Set<() => void>();
let nextMinute: ReturnType<typeof setTimeout> | undefined;

function tell() {
  clearTimeout(nextMinute);
  if (listeners.size === 0) return;
  nextMinute = setTimeout(tell, MINUTE - (Date.now() % MINUTE));
  for (const listener of [...listeners]) listener();
}
// The timer has slept with the phone, or the account has another zone.
signals.on('outdated', tell);

function subscribe(listener: () => void) {
  listeners.add(listener);
  if (listeners.size === 1) tell();
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) clearTimeout(nextMinute);
  };
}

let now: Moment | undefined;

/** The same object until the next minute. */
function thisMinute() {
  const time = nowWithTimezone();
  if (!now?.isSame(time, 'minute') || now.utcOffset() !== time.utcOffset()) now = time;
  return now;
}

/** Now, to the minute. */
export const useNow = () => useSyncExternalStore(subscribe, thisMinute);

/** Today as a day of the calendar, as it is called in the account's zone or in another one. The same object until midnight. */
export function useToday(zone?: string): Moment {
  const start = useSyncExternalStore(subscribe, () => {
    const time = thisMinute();
    return moment(toDayString(zone ? time.clone().tz(zone) : time)).valueOf();
  });
  return moment(start);
}
