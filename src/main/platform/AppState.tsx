import { useEffect, useEffectEvent, useRef } from 'react';
import { AppState as PhoneAppState } from 'react-native';

interface AppStateProps {
  /** The application is back from the background; a system panel that was drawn over it doesn't count. */
  onActive?: () => void;
  onBackground?: () => void;
  onInactive?: () => void;
}

/** Tells a screen when the application leaves and reaches the foreground. Draws nothing. */
export function AppState({ onActive, onBackground, onInactive }: AppStateProps) {
  const current = useRef(PhoneAppState.currentState);

  const change = useEffectEvent((state: typeof PhoneAppState.currentState) => {
    if (state === 'active' && current.current === 'background') onActive?.();
    if (state === 'background') onBackground?.();
    if (state === 'inactive') onInactive?.();
    current.current = state;
  });
  useEffect(() => {
    const subscription = PhoneAppState.addEventListener('change', change);
    return () => subscription.remove();
  }, []);
  return null;
}
