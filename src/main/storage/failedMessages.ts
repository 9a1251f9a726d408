import AsyncStorage from '@react-native-async-storage/async-storage';
import type { Json } from '../../models/record';

/** The chat messages that the service hasn't accepted yet, the oldest first. */
export const FAILED_MESSAGES_KEY = 'failedMessages';

let lastChange: Promise<unknown> = Promise.resolve();

/** The whole list is read and written each time: one change waits for the other, or they would undo each other. */
function inTurn<T>(change: () => Promise<T>): Promise<T> {
  const changed = lastChange.then(change);
  lastChange = changed.catch(() => {});
  return changed;
}

async function read(): Promise<Json[] | undefined> {
  try {
    const records = JSON.parse((await AsyncStorage.getItem(FAILED_MESSAGES_KEY)) ?? '');
    return Array.isArray(records) ? records : undefined;
  } catch {
    return undefined;
  }
}

const write = (records: Json[]) => AsyncStorage.setItem(FAILED_MESSAGES_KEY, JSON.stringify(records));

/** Absent when there is nothing to read. */
export const loadFailedMessages = () => inTurn(read);

/** In place of what an earlier try has left. */
export const addFailedMessageToStorage = (record: Json) =>
  inTurn(async () => {
    const others = ((await read()) ?? []).filter(({ handshake }) => handshake !== record.handshake);
    await write([...others, record]);
  });

export const updateFailedMessageInStorage = (handshake: string | undefined, changes: Json) =>
  inTurn(async () => {
    const records = (await read()) ?? [];
    await write(records.map((record) => (record.handshake === handshake ? { ...record, ...changes } : record)));
  });

export const removeFailedMessagesFromStorage = (handshakes: (string | undefined)[]) =>
  inTurn(async () => {
    const records = (await read()) ?? [];
    const remaining = records.filter(({ handshake }) => !handshakes.includes(handshake));
    if (remaining.length < records.length) await write(remaining);
  });

export const clearFailedMessages = () => inTurn(() => AsyncStorage.removeItem(FAILED_MESSAGES_KEY));
