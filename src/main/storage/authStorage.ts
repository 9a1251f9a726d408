import AsyncStorage from '@react-native-async-storage/async-storage';
import { t } from '../../i18n';
import { getRestBaseUrl } from '../rest/environment';
import { clearFailedMessages } from './failedMessages';
import { secrets } from './secrets';
import { clearUnsentAnswers } from './unsentAnswers';

/** A failed read is as good as nothing stored. */
const load = async (key: string) => (await AsyncStorage.getItem(key).catch(() => null)) ?? undefined;

export const storeToken = (token: string) => secrets.set('token', token);
export const loadToken = async () => (await secrets.get('token').catch(() => null)) ?? undefined;

export async function storeStaging(domainType?: string) {
  if (domainType) await AsyncStorage.setItem('stg', domainType);
}
export const loadDomainType = () => load('stg');

export async function storeAuthentication(token: string, domainType?: string) {
  await storeToken(token);
  await storeStaging(domainType);
}

export const clearUnsentMessages = () => Promise.all([clearFailedMessages(), clearUnsentAnswers()]);

/** Messages that weren't sent belong to who wrote them: when somebody else signs in, they go. */
export async function keepUnsentMessagesOf(accountId: number) {
  if ((await load('account')) === `${accountId}`) return;
  // A full phone takes no new name: the former one must not get what is written from now on.
  await AsyncStorage.removeItem('account');
  await clearUnsentMessages();
  await AsyncStorage.setItem('account', `${accountId}`);
}

/** What lies on the phone by the account's address, such as its favourites, follows it to a new one. */
export async function followAddress({ id, email }: { id?: number; email?: string }) {
  const key = `address_${id}`;
  const former = await load(key);
  if (!email || email === former) return;
  const keys = former ? (await AsyncStorage.getAllKeys()).filter((name) => name.startsWith(`${former}_`)) : [];
  for (const name of keys) {
    const value = await load(name);
    if (value) await AsyncStorage.setItem(email + name.slice(former?.length), value);
    await AsyncStorage.removeItem(name);
  }
  await AsyncStorage.setItem(key, email);
}

export const storeBaseUrl = () => AsyncStorage.setItem('baseUrl', getRestBaseUrl() ?? '');
export const storePushNotificationToken = (token: string) => AsyncStorage.setItem('pushNotificationToken', token);
export const loadPushNotificationToken = () => load('pushNotificationToken');
export const storePushNotificationEmptyTitle = () =>
  AsyncStorage.setItem('pushNotificationEmptyTitle', `(${t('communications.noSubject')})`);

/** The section of the calendar shown last; without an id the former one stays. */
export async function storeCalendarRoute(route: string, id?: number) {
  await AsyncStorage.setItem('calendar_route', route);
  if (id !== undefined) await AsyncStorage.setItem('calendar_id', JSON.stringify(id));
}
export const loadCalendarRoute = () => load('calendar_route');
export async function loadCalendarId(): Promise<number | undefined> {
  try {
    return JSON.parse((await load('calendar_id')) ?? '');
  } catch {
    return undefined;
  }
}

/** Until this time (UTC, ISO 8601) the new terms of use aren't shown again. */
export const setUserAgreementReminder = (time: string) =>
  AsyncStorage.setItem('user_agreement_reminder', time).catch((failure) => failure);
export const getUserAgreementReminder = () => load('user_agreement_reminder');
export const removeUserAgreementReminder = () => AsyncStorage.removeItem('user_agreement_reminder');

export async function clearAuthentication() {
  await secrets.remove('token');
  for (const key of ['stg', 'user_agreement_reminder']) await AsyncStorage.removeItem(key);
}
