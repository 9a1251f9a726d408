import { useEffect, useEffectEvent, useReducer, useState } from 'react';
import { t } from '../../../i18n';
import { ToastMessage } from '../overlays/ToastMessage';

interface List {
  rows: readonly unknown[];
  load: 'loading' | 'loaded' | 'failed';
  onReload: () => unknown;
}

/** A refresh that the user has asked for says that it failed where the rows of before stay; an empty list says so itself. */
export function useRefresh({ rows, load, onReload }: List) {
  const [refreshing, setRefreshing] = useState(false);
  const [refreshes, countRefresh] = useReducer((count: number) => count + 1, 0);
  const refresh = async () => {
    setRefreshing(true);
    await onReload();
    setRefreshing(false);
    countRefresh();
  };
  const tell = useEffectEvent(() => {
    if (load === 'failed' && rows.length > 0) ToastMessage({ text: t('calendar.calendarsNotLoaded') });
  });
  useEffect(() => {
    if (refreshes) tell();
  }, [refreshes]);
  return { refreshing, refresh };
}
