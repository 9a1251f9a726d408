import { useState } from 'react';
import { latest } from '../rest/latest';
import { useUpToDate } from './useUpToDate';

interface Loaded<Value> {
  value?: Value;
  hasFailed: boolean;
}

/**
 * One answer that a screen shows, kept up to date. What is held stays until the next one comes. An action that puts its
 * answer into the store gives whether it has come. With another `of` the screen asks for something else.
 */
export function useLoaded<Value>(fetch: () => Promise<Value>, of?: unknown) {
  const [{ value, hasFailed }, setLoaded] = useState<Loaded<Value>>({ hasFailed: false });
  const [newLoad] = useState(latest);

  const load = async (isQuiet = false) => {
    const isLatest = newLoad();
    const tell = (failed: boolean) => {
      // Nobody has asked for a quiet load.
      if (isLatest() && !isQuiet) setLoaded((held) => ({ ...held, hasFailed: failed }));
    };
    tell(false);
    const answer = await fetch().catch(() => false as const);
    if (answer === false) tell(true);
    else if (isLatest()) setLoaded({ value: answer, hasFailed: false });
  };
  useUpToDate((occasion) => load(occasion !== 'opened'), of);

  return {
    value,
    hasFailed,
    load: () => load(),
    /** What the screen has learned by a change is newer than any load under way. */
    keep(newest: Value) {
      newLoad();
      setLoaded({ value: newest, hasFailed: false });
    },
  };
}
