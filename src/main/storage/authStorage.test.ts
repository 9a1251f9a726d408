import AsyncStorage from '@react-native-async-storage/async-storage';
import {
  clearAuthentication,
  followAddress,
  keepUnsentMessagesOf,
  loadCalendarId,
  loadCalendarRoute,
  loadDomainType,
  loadToken,
  storeAuthentication,
  storeCalendarRoute,
} from './authStorage';
import { FAILED_MESSAGES_KEY } from './failedMessages';
import { keepUnsentAnswer, loadUnsentAnswer } from './unsentAnswers';

const mockKeyStore = new Map<string, string>();
const mockOptions = jest.fn();
jest.mock('expo-secure-store', () => ({
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 'this device',
  getItemAsync: async (key: string) => mockKeyStore.get(key) ?? null,
  setItemAsync: async (key: string, value: string, options: object) => {
    mockKeyStore.set(key, value);
    mockOptions(options);
  },
  deleteItemAsync: async (key: string) => mockKeyStore.delete(key),
}));

beforeEach(async () => {
  await AsyncStorage.clear();
  mockKeyStore.clear();
});

test('the token lies in the key store of this phone only, and goes with the login', async () => {
  await storeAuthentication('secret', 'team-stg4');
  expect([await loadToken(), await loadDomainType()]).toEqual(['secret', 'team-stg4']);
  expect(mockOptions).toHaveBeenCalledWith({ keychainAccessible: 'this device' });
  const stored = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
  expect(JSON.stringify(stored)).not.toContain('secret');

  await storeCalendarRoute('groupCalendarRoot', 12);
  await clearAuthentication();
  expect([await loadToken(), await loadDomainType(), await loadCalendarRoute()]).toEqual([
    undefined,
    undefined,
    'groupCalendarRoot',
  ]);
});

test('a new installation starts signed out, though the key store remembers the earlier one', async () => {
  mockKeyStore.set('token', 'of the earlier installation');
  expect(await loadToken()).toBeUndefined();
});

test('the calendar chosen last keeps its id when a section without one is opened', async () => {
  expect(await loadCalendarId()).toBeUndefined();
  await storeCalendarRoute('groupCalendarRoot', 12);
  await storeCalendarRoute('ShiftTradesNavigator');
  expect([await loadCalendarRoute(), await loadCalendarId()]).toEqual(['ShiftTradesNavigator', 12]);
});

test('messages that were not sent wait for who wrote them, and for nobody else', async () => {
  await keepUnsentMessagesOf(7);
  await AsyncStorage.setItem(FAILED_MESSAGES_KEY, '["draft"]');
  await keepUnsentAnswer('replyAll 3', { text: 'Yes' });
  const held = async () => [await AsyncStorage.getItem(FAILED_MESSAGES_KEY), await loadUnsentAnswer('replyAll 3')];
  await keepUnsentMessagesOf(7);
  expect(await held()).toEqual(['["draft"]', { text: 'Yes' }]);
  await keepUnsentMessagesOf(8);
  expect(await held()).toEqual([null, undefined]);
});

test('what lies by an address follows its account to a new one, and nobody else', async () => {
  await followAddress({ id: 7, email: 'ana@old.org' });
  await AsyncStorage.multiSet([
    ['ana@old.org_FAVORITE_NAMES_Emergency', '["Consults"]'],
    ['ben@old.org_FAVORITE_NAMES_Emergency', '["Beds"]'],
  ]);
  await followAddress({ id: 8, email: 'ben@old.org' });
  await followAddress({ id: 7, email: 'ana@new.org' });
  expect((await AsyncStorage.getAllKeys()).filter((key) => key.includes('@')).sort()).toEqual([
    'ana@new.org_FAVORITE_NAMES_Emergency',
    'ben@old.org_FAVORITE_NAMES_Emergency',
  ]);
  expect(await AsyncStorage.getItem('ana@new.org_FAVORITE_NAMES_Emergency')).toBe('["Consults"]');
});
