import { useRef } from 'react';

/** Drops a tap that comes too soon after the one before it: an impatient second tap must not open a screen twice. */
export function useThrottledTap<Arguments extends unknown[]>(onPress?: (...args: Arguments) => void, quietTime = 750) {
  const lastTap = useRef(Number.NEGATIVE_INFINITY);
  return (...args: Arguments) => {
    const now = performance.now();
    const isQuiet = now - lastTap.current >= quietTime;
    lastTap.current = now;
    if (isQuiet) onPress?.(...args);
  };
}
