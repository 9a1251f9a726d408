import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { listenToHardwareBack } from '../platform/hardwareBack';

/** What lies above the screens is asked before them, also before a screen that was opened later. */
const overlays: (() => boolean)[] = [];

/**
 * Hands Android's back button to the component while its screen is in front. The handler answers whether it took the
 * press.
 */
export function useHardwareBack(handler: () => boolean) {
  const isFocused = useIsFocused();
  const press = useEffectEvent(handler);
  useEffect(() => (isFocused ? listenToHardwareBack(() => (overlays.at(-1) ?? press)()) : undefined), [isFocused]);
}

/** Hands every press of the back button to what lies above the screens, while it is open. */
export function useOverlayBack(onPress: () => void, isOpen: boolean) {
  const press = useEffectEvent(onPress);
  useEffect(() => {
    if (!isOpen) return;
    const listener = () => {
      press();
      return true;
    };
    overlays.push(listener);
    const stop = listenToHardwareBack(() => (overlays.at(-1) ?? listener)());
    return () => {
      stop();
      overlays.splice(overlays.indexOf(listener), 1);
    };
  }, [isOpen]);
}
