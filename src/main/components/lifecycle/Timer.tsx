import { useEffect } from 'react';

interface TimerProps {
  callback: () => void;
  /** In milliseconds. */
  interval?: number;
}

/** Calls back again and again while it is shown, with what it was given at first. Draws nothing. */
export function Timer({ callback, interval = 1000 }: TimerProps) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a redraw of what holds it must not start the time again
  useEffect(() => {
    const timer = setInterval(callback, interval);
    return () => clearInterval(timer);
  }, []);
  return null;
}
