import { useEffect, useEffectEvent, useRef } from 'react';
import { getSessionAccount } from '../main/session/sessionState';
import { useSelector } from '../main/store/hooks';

/** Times are read in the account's zone: when that changes, what a screen holds is loaded again. */
export function useReloadInNewZone(reload: () => void) {
  const zone = useSelector((state) => getSessionAccount(state)?.timezone?.tzInfo);
  const loadedIn = useRef(zone);
  const load = useEffectEvent(reload);
  useEffect(() => {
    if (loadedIn.current !== zone) load();
    loadedIn.current = zone;
  }, [zone]);
}
