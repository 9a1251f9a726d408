import { useEffect, useEffectEvent } from 'react';
import type { RootState } from '../app/store';
import { useSelector } from '../main/store/hooks';

/** The count can be told just before the row changes that it is about, or just after. */
const PAUSE = 1000;

/** What the user reads on another device is told by the count alone: a list with more unread rows than that is loaded again. */
export function useReadElsewhere(
  countUnreadRows: (state: RootState) => number,
  getCount: (state: RootState) => number,
  reload: () => void,
) {
  const count = useSelector(getCount);
  const isBehind = useSelector(countUnreadRows) > count;
  const load = useEffectEvent(reload);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new count is looked at
  useEffect(() => {
    if (!isBehind) return;
    const pause = setTimeout(() => load(), PAUSE);
    return () => clearTimeout(pause);
  }, [isBehind, count]);
}
