import AsyncStorage from '@react-native-async-storage/async-storage';
import * as SecureStore from 'expo-secure-store';

const INSTALLED = 'installed';

/**
 * iOS keeps the key store when the application is removed. What lies in it counts only once this installation has
 * written it.
 */
async function forgetEarlierInstallation() {
  if (await AsyncStorage.getItem(INSTALLED)) return;
  await SecureStore.deleteItemAsync('token');
  await AsyncStorage.setItem(INSTALLED, 'true');
}

/**
 * Push messages are shown on a locked phone too, and only while somebody is signed in. The phone's backups and the next
 * phone don't get it.
 */
const whileLocked = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

let last: Promise<unknown> = Promise.resolve();

/** One after another: a token that is still being written must not outlive the logout that removes it. */
function inTurn<Result>(work: () => Promise<Result>): Promise<Result> {
  const result = last.then(work);
  last = result.catch(() => {});
  return result;
}

/** The phone's key store. */
export const secrets = {
  get: (key: string) =>
    inTurn(async () => {
      await forgetEarlierInstallation();
      return SecureStore.getItemAsync(key);
    }),
  set: (key: string, value: string) =>
    inTurn(async () => {
      await forgetEarlierInstallation();
      await SecureStore.setItemAsync(key, value, whileLocked);
    }),
  remove: (key: string) => inTurn(() => SecureStore.deleteItemAsync(key)),
};
