import { useEffect } from 'react';
import { useNetworkInfo } from '../../platform/network';

interface NetworkListenerProps {
  networkWentOnline?: () => void;
  networkWentOffline?: () => void;
}

/** Tells whether there is a network, at first and at each change; new callbacks are told again. Draws nothing. */
export function NetworkListener({ networkWentOnline, networkWentOffline }: NetworkListenerProps) {
  const { hasNetState, hasNetwork } = useNetworkInfo();
  useEffect(() => {
    if (hasNetState && hasNetwork) networkWentOnline?.();
    if (hasNetState && !hasNetwork) networkWentOffline?.();
  }, [hasNetState, hasNetwork, networkWentOnline, networkWentOffline]);
  return null;
}
