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

/** The phone's key store. */
export const secrets = {
  async get(key: string) {
    await forgetEarlierInstallation();
    return SecureStore.getItemAsync(key);
  },
  async set(key: string, value: string) {
    await forgetEarlierInstallation();
    await SecureStore.setItemAsync(key, value);
  },
  remove: (key: string) => SecureStore.deleteItemAsync(key),
};
