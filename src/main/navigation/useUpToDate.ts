import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useRef } from 'react';
import { AppState } from 'react-native';
import { hasNetwork } from '../platform/network';
import { warnMessage } from '../reporting/errorReporter';
import { signals } from '../rest/events';

/**
 * Why something is loaded. Only what was opened has been asked for: by coming to the screen, or by choosing something else
 * there. All other loads leave in place what is held, also when they fail.
 */
export type Occasion = 'seen again' | 'outdated' | 'opened';

/** So long after a load colleagues may have changed what it brought: most of that is told by nobody. In milliseconds. */
const OUTDATED = 120_000;

/** What else has happened counts for more, the later it stands here. */
const occasions: (Occasion | undefined)[] = ['seen again', 'outdated', 'opened'];

/**
 * Keeps what is in view up to date: a screen says how it is loaded, and what that depends on. `load` is called when the
 * screen is first seen, when what it depends on changes, when the screen comes back into view, and there every two minutes
 * and whenever the signal "outdated" says so. What lies behind another screen waits until it is seen.
 */
export function useUpToDate(load: (occasion: Occasion) => unknown, ...dependencies: readonly unknown[]) {
  const screen = use(NavigationContext);
  const due = useRef<Occasion>(undefined);
  const loads = useRef(0);
  const waitForNext = useRef(() => {});

  const loadNow = useEffectEvent(async (occasion: Occasion) => load(occasion));
  const look = useEffectEvent(async () => {
    // What somebody has chosen waits for no other load.
    const isTime = () => (due.current === 'opened' || !loads.current) && screen?.isFocused() !== false;
    while (due.current && isTime()) {
      const occasion = due.current;
      due.current = undefined;
      loads.current++;
      waitForNext.current();
      await loadNow(occasion).catch(warnMessage);
      loads.current--;
    }
  });
  const ask = useEffectEvent((occasion: Occasion) => {
    if (occasions.indexOf(occasion) > occasions.indexOf(due.current)) due.current = occasion;
    look();
  });
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    // Whatever isn't in use is loaded anyway when it comes back.
    const isInUse = () => screen?.isFocused() !== false && AppState.currentState !== 'background' && hasNetwork();
    waitForNext.current = () => {
      clearTimeout(timer);
      timer = setTimeout(() => isInUse() && ask('outdated'), OUTDATED);
    };
    const ends = [
      signals.on('outdated', () => ask('outdated')),
      screen?.addListener('blur', () => ask('seen again')),
      screen?.addListener('focus', () => look()),
    ];
    return () => {
      due.current = undefined;
      clearTimeout(timer);
      for (const end of ends) end?.();
    };
  }, [screen]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller knows them
  useEffect(() => ask('opened'), dependencies);
}
