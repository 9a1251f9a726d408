import type { Moment } from 'moment-timezone';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { nowWithTimezone } from '../../../i18n';

/** The day in the account's zone, which changes at midnight and may have changed while the application slept. */
export function useToday(): Moment {
  const [today, setToday] = useState(nowWithTimezone);
  useEffect(() => {
    const look = () => setToday(nowWithTimezone());
    const midnight = setTimeout(look, today.clone().endOf('day').diff(today) + 1);
    const returning = AppState.addEventListener('change', (state) => state === 'active' && look());
    return () => {
      clearTimeout(midnight);
      returning.remove();
    };
  }, [today]);
  return today;
}
