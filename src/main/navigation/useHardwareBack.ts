import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { listenToHardwareBack } from '../platform/hardwareBack';

/**
 * Hands Android's back button to the component while its screen is in front. The handler answers whether it took the
 * press. What lies above the screens, such as a dialog, uses `listenToHardwareBack` itself.
 */
export function useHardwareBack(handler: () => boolean) {
  const isFocused = useIsFocused();
  const press = useEffectEvent(handler);
  useEffect(() => (isFocused ? listenToHardwareBack(() => press()) : undefined), [isFocused]);
}
