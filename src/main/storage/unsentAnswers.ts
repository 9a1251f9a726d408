import AsyncStorage from '@react-native-async-storage/async-storage';
import type { Json } from '../../models/record';

// Answers to secure messages that are being sent, each under what it answers: the application may end before they have
// arrived.
const PREFIX = 'unsentAnswer ';

export const keepUnsentAnswer = (key: string, answer: object) =>
  AsyncStorage.setItem(PREFIX + key, JSON.stringify(answer));

export const forgetUnsentAnswer = (key: string) => AsyncStorage.removeItem(PREFIX + key);

/** Absent when there is none. */
export const loadUnsentAnswer = async (key: string): Promise<Json> =>
  JSON.parse((await AsyncStorage.getItem(PREFIX + key)) ?? 'null') ?? undefined;

export async function clearUnsentAnswers() {
  const keys = await AsyncStorage.getAllKeys();
  await AsyncStorage.multiRemove(keys.filter((key) => key.startsWith(PREFIX)));
}
