// biome-ignore-all lint/correctness/noComponentHookFactories: screens are wrapped once, when their module loads
import { type ComponentType, useEffect, useState } from 'react';
import { afterTransition } from '../../navigation/afterTransition';
import { OverlaySpinner } from '../overlays/Spinner';

export interface LoadingProps {
  /** Loading has ended. */
  isMounted: boolean;
  /** Must be called once the screen has what it shows. */
  onComponentLoaded: () => void;
  onComponentLoading: () => void;
}

/** Builds a screen when its opening transition is over, and covers it with a spinner until it says that it has loaded. */
export function withLoading<Props extends object>(Screen: ComponentType<Props & LoadingProps>) {
  return function ScreenWithLoading(props: Props) {
    const [loading, setLoading] = useState(true);
    const [isBuilt, setIsBuilt] = useState(false);
    useEffect(() => afterTransition(() => setIsBuilt(true)), []);
    return (
      <>
        {isBuilt && (
          <Screen
            {...props}
            isMounted={!loading}
            onComponentLoaded={() => setLoading(false)}
            onComponentLoading={() => setLoading(true)}
          />
        )}
        <OverlaySpinner visible={loading} />
      </>
    );
  };
}
