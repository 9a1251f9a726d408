import type { Moment } from 'moment-timezone';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { nowWithTimezone } from '../../../i18n';

const nowIn = (zone?: string) => (zone ? nowWithTimezone().tz(zone) : nowWithTimezone());

/**
 * The day in the account's zone, or in another that stays the same. It changes at midnight and may have changed while the
 * application slept.
 */
export function useToday(zone?: string): Moment {
  const [today, setToday] = useState(() => nowIn(zone));
  useEffect(() => {
    const look = () => setToday(nowIn(zone));
    const midnight = setTimeout(look, today.clone().endOf('day').diff(today) + 1);
    const returning = AppState.addEventListener('change', (state) => state === 'active' && look());
    return () => {
      clearTimeout(midnight);
      returning.remove();
    };
  }, [today, zone]);
  return today;
}
