import { useEffect, useRef } from 'react';

/**
 * For a search while one types: calls `search` with the latest arguments once there has been no call for `delay` ms, and
 * no more when the component has gone.
 */
export function useDebounced<Arguments extends unknown[]>(search: (...args: Arguments) => void, delay: number) {
  const latest = useRef(search);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => {
    latest.current = search;
  });
  useEffect(() => () => clearTimeout(timer.current), []);
  return (...args: Arguments) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => latest.current(...args), delay);
  };
}
