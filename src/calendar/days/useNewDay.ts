import type { Moment } from 'moment-timezone';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useToday } from '../../main/components/dates/clock';

/** Whoever has left today on the screen comes back to the new one. */
export function useNewDay(selectedDate: Moment, select: (today: Moment) => void) {
  const today = useToday();
  const lastToday = useRef(today);
  const follow = useEffectEvent(() => {
    const isLeft = !today.isSame(lastToday.current, 'day') && selectedDate.isSame(lastToday.current, 'day');
    if (isLeft) select(today.clone());
    lastToday.current = today;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is followed
  useEffect(() => follow(), [today]);
}
