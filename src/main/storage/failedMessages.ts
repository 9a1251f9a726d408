import AsyncStorage from '@react-native-async-storage/async-storage';
import type { Json } from '../../models/record';
import { files } from '../platform/files';

/** The chat messages that the service hasn't accepted yet, the oldest first. */
export const FAILED_MESSAGES_KEY = 'failedMessages';

/** Absent when there is nothing to read. */
export async function loadFailedMessages(): Promise<Json[] | undefined> {
  try {
    return JSON.parse((await AsyncStorage.getItem(FAILED_MESSAGES_KEY)) ?? '');
  } catch {
    return undefined;
  }
}

export const storeFailedMessages = (records: Json[]) =>
  AsyncStorage.setItem(FAILED_MESSAGES_KEY, JSON.stringify(records));

export async function clearFailedMessages() {
  await AsyncStorage.removeItem(FAILED_MESSAGES_KEY);
  files.clearRecordings();
}
