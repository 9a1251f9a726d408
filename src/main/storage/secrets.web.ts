import AsyncStorage from '@react-native-async-storage/async-storage';
import type { secrets as phoneSecrets } from './secrets';

/** A browser has no key store; the preview signs in with example accounts only. */
export const secrets: typeof phoneSecrets = {
  get: (key) => AsyncStorage.getItem(key),
  set: (key, value) => AsyncStorage.setItem(key, value),
  remove: (key) => AsyncStorage.removeItem(key),
};
