import { BackHandler } from 'react-native';

/**
 * Calls the listener when Android's back button is pressed. The latest listener is asked first; one that answers true
 * keeps the press from the others. Gives the function that ends it.
 */
export function listenToHardwareBack(listener: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', listener);
  return () => subscription.remove();
}
