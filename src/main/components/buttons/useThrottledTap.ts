import { useRef } from 'react';

const QUIET_TIME = 750;

/** Drops a tap that comes within 750 ms of the one before it: an impatient second tap must not open a screen twice. */
export function useThrottledTap<Arguments extends unknown[]>(onPress?: (...args: Arguments) => void) {
  const lastTap = useRef(Number.NEGATIVE_INFINITY);
  return (...args: Arguments) => {
    const now = performance.now();
    const isQuiet = now - lastTap.current >= QUIET_TIME;
    lastTap.current = now;
    if (isQuiet) onPress?.(...args);
  };
}
