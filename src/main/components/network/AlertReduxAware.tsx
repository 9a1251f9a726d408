import { useEffect, useRef } from 'react';
import { t } from '../../../i18n';
import { useSelector } from '../../store/hooks';
import { Alert } from '../overlays/Alert';

/** Shows an alert at each new network error of the store. Draws nothing. */
export function AlertReduxAware() {
  const networkError = useSelector((state) => state.network.networkError);
  const told = useRef(networkError);
  useEffect(() => {
    if (told.current !== networkError) Alert.alert(t('networkError'));
    told.current = networkError;
  }, [networkError]);
  return null;
}
