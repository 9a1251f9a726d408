import NetInfo from '@react-native-community/netinfo';
import { useSyncExternalStore } from 'react';

interface NetworkInfo {
  /** It is known whether there is a network. */
  hasNetState: boolean;
  hasNetwork: boolean;
}

let info: NetworkInfo = { hasNetState: false, hasNetwork: false };
let watched: string | undefined;
let stopWatching = () => {};
const listeners = new Set<() => void>();

/**
 * Asks at this address whether there is a network, now and again. Hospitals block the hosts that phones ask by
 * themselves, so it is the service that is asked: whatever it answers, it can be reached.
 */
export function watchNetwork(address: string) {
  if (watched === address) return;
  watched = address;
  stopWatching();
  NetInfo.configure({
    reachabilityUrl: address,
    reachabilityTest: async () => true,
    useNativeReachability: false,
    // Nobody waits longer than this at the start.
    reachabilityRequestTimeout: 8000,
  });
  stopWatching = NetInfo.addEventListener(({ isConnected, isInternetReachable }) => {
    const hasNetState = typeof isConnected === 'boolean' && typeof isInternetReachable === 'boolean';
    const hasNetwork = !!isConnected && !!isInternetReachable;
    if (info.hasNetState === hasNetState && info.hasNetwork === hasNetwork) return;
    info = { hasNetState, hasNetwork };
    for (const listener of [...listeners]) listener();
  });
}

const subscribe = (listener: () => void) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

export const useNetworkInfo = () => useSyncExternalStore(subscribe, () => info);
