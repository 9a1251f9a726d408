import NetInfo from '@react-native-community/netinfo';
import { useEffect, useEffectEvent, useRef, useSyncExternalStore } from 'react';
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
  if (info.hasNetState && info.hasNetwork === hasNetwork) return;
  info = { hasNetState: true, hasNetwork };
  for (const listener of [...listeners]) listener();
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

async function ask(address: string, inDoubt = false) {
  const isLatest = newQuestion();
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
  tell(answered);
  nextQuestion = setTimeout(() => ask(address), answered ? AGAIN_WHILE_ONLINE : AGAIN_WHILE_OFFLINE);
}

let watched: string | undefined;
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

export const useNetworkInfo = () => useSyncExternalStore(subscribe, () => info);

/** Calls when a network that was lost has come back. */
export function useNetworkReturn(onReturn: () => void) {
  const { hasNetState, hasNetwork } = useNetworkInfo();
  const isOffline = hasNetState && !hasNetwork;
  const wasOffline = useRef(isOffline);
  const tellReturn = useEffectEvent(onReturn);
  useEffect(() => {
    if (wasOffline.current && !isOffline) tellReturn();
    wasOffline.current = isOffline;
  }, [isOffline]);
}
