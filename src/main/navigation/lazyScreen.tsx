// biome-ignore-all lint/correctness/noComponentHookFactories: screens are made once, when the application loads
import { type ComponentType, type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { FailedScreen } from './standIns';
import { useUpToDate } from './useUpToDate';

/** A screen that can load its module before it is opened. */
export interface LazyScreen {
  (): ReactNode;
  load: () => Promise<void>;
}

/**
 * A screen whose module is loaded when it is first opened, or before, when the first screen of its stack has come to rest:
 * `lazyScreen(() => import('./screens'), 'Contacts')`. The later screens of a feature are one module: what two modules
 * share would be loaded at the start.
 */
export function lazyScreen<Name extends string>(
  load: () => Promise<{ [name in Name]: ComponentType }>,
  name: Name,
): LazyScreen;
export function lazyScreen(load: () => Promise<{ default: ComponentType }>): LazyScreen;
export function lazyScreen(load: () => Promise<Record<string, ComponentType>>, name = 'default'): LazyScreen {
  // Kept here: `lazy` and `Suspense` would hold back the first picture of a screen for 300 ms.
  let Loaded: ComponentType | undefined;
  const loadModule = async () => {
    Loaded = (await load())[name];
  };

  function Screen() {
    const [Shown, setShown] = useState(() => Loaded);
    const [hasFailed, setFailed] = useState(false);
    const open = () => {
      setFailed(false);
      loadModule().then(
        () => setShown(() => Loaded),
        () => setFailed(true),
      );
    };
    const openFirst = useEffectEvent(() => !Shown && open());
    // One that is prepared isn't in view yet.
    useEffect(() => void openFirst(), []);
    useUpToDate(() => hasFailed && open());
    if (hasFailed) return <FailedScreen onRetry={open} />;
    return Shown && <Shown />;
  }
  return Object.assign(Screen, { load: loadModule });
}
