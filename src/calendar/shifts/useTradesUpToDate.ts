import { useRef } from 'react';
import { useUpToDate } from '../../main/navigation/useUpToDate';

/**
 * Keeps the trades of a screen up to date, but for what lies below the words of a failure: the next press is meant for it.
 * That stays until something is pressed or chosen, or the screen is left.
 */
export function useTradesUpToDate(...[load, ...dependencies]: Parameters<typeof useUpToDate>) {
  const isKept = useRef(false);
  useUpToDate(
    (occasion) => {
      if (isKept.current && occasion === 'outdated') return undefined;
      isKept.current = false;
      return load(occasion);
    },
    ...dependencies,
  );
  return (isBelowFailure: boolean) => {
    isKept.current = isBelowFailure;
  };
}
