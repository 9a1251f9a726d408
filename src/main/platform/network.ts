import NetInfo from '@react-native-community/netinfo';
import { useSyncExternalStore } from 'react';
import { signals } from '../rest/events';
import { latest } from '../rest/latest';
import { send, TIME_LIMIT } from '../rest/send';

/** Nobody waits longer than this at the start. In use an answer may take as long as any other. */
const LONGEST_START = 8000;
const AGAIN_WHILE_OFFLINE = 5000;
const AGAIN_WHILE_ONLINE = 60_000;
const AGAIN_WHEN_IN_DOUBT = 2000;

interface NetworkInfo {
  /** It is known whether there is a network. */
  hasNetState: boolean;
  hasNetwork: boolean;
}

let info: NetworkInfo = { hasNetState: false, hasNetwork: false };
const listeners = new Set<() => void>();

function tell(hasNetwork: boolean) {
  const before = info;
  if (before.hasNetState && before.hasNetwork === hasNetwork) return;
  info = { hasNetState: true, hasNetwork };
  for (const listener of [...listeners]) listener();
  if (before.hasNetState && hasNetwork) signals.emit('outdated');
}

/** What the phone itself says; it knows of cables and antennas, not of what lies behind them. */
let connected = true;
let answers = 0;
signals.on('answered', () => {
  answers++;
  if (connected) tell(true);
});

const newQuestion = latest();
let nextQuestion: ReturnType<typeof setTimeout> | undefined;
/** A question is under way, or in doubt. */
let isAsking = false;

async function ask(address: string, inDoubt = false) {
  const isLatest = newQuestion();
  isAsking = true;
  clearTimeout(nextQuestion);
  const before = answers;
  const limit = info.hasNetwork ? TIME_LIMIT : LONGEST_START;
  await send(address, { method: 'HEAD', cache: 'no-store' }, limit).catch(() => {});
  if (!isLatest()) return;
  // That of any other request meanwhile is as good.
  const answered = answers > before;
  // One lost answer is no lost network yet: being offline closes the login page with what was typed there.
  if (!answered && info.hasNetwork && !inDoubt) {
    nextQuestion = setTimeout(() => ask(address, true), AGAIN_WHEN_IN_DOUBT);
    return;
  }
  isAsking = false;
  tell(answered);
  nextQuestion = setTimeout(() => ask(address), answered ? AGAIN_WHILE_ONLINE : AGAIN_WHILE_OFFLINE);
}

let watched: string | undefined;
// Else an outage could begin and end between two questions, and what failed in it would never be tried again.
signals.on('lost', () => {
  if (watched && info.hasNetwork && !isAsking) ask(watched);
});
let stopWatching = () => {};

/**
 * Asks at this address whether there is a network, now and again. Hospitals block the hosts that phones ask by
 * themselves, so it is the service that is asked: whatever it answers, it can be reached.
 */
export function watchNetwork(address: string) {
  if (watched === address) return;
  watched = address;
  stopWatching();
  connected = true;
  ask(address);
  NetInfo.configure({ reachabilityShouldRun: () => false });
  stopWatching = NetInfo.addEventListener(({ isConnected }) => {
    if (isConnected === null || isConnected === connected) return;
    connected = isConnected;
    if (connected) return void ask(address);
    newQuestion();
    clearTimeout(nextQuestion);
    tell(false);
  });
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

/** Whether there is one, as far as is known. */
export const hasNetwork = () => !info.hasNetState || info.hasNetwork;

export const useNetworkInfo = () => useSyncExternalStore(subscribe, () => info);
