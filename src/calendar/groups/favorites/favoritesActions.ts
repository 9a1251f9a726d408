import { t } from '../../../i18n';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { getCurrentGroupName } from '../groupState';
import { GroupCalendarFavoritesService } from './GroupCalendarFavoritesService';
import { favoritesFailed, favoritesFetched, favoritesRequested, favoritesUpdated } from './groupCalendarFavoritesState';

/** One after the other, so that each begins with what the one before has stored. */
let lastChange: Promise<unknown> = Promise.resolve();

/** Reads those of the group shown, once all changes are stored. */
export const fetchFavorites = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const email = getSessionAccount(getState())?.email ?? '';
  const label = getCurrentGroupName(getState());
  dispatch(favoritesRequested());
  try {
    await lastChange;
    if (label === undefined) throw new Error('No group is shown');
    const names = await GroupCalendarFavoritesService.fetchFavoriteNames(email, label);
    if (label === getCurrentGroupName(getState())) dispatch(favoritesFetched(names));
  } catch {
    dispatch(favoritesFailed());
  }
};

/** Changes the list that is stored for the group: what is shown may still be that of another. */
const changeFavorites =
  (change: (names: string[]) => string[], group?: string): AsyncAction<Promise<void>> =>
  (dispatch, getState) => {
    const email = getSessionAccount(getState())?.email ?? '';
    const label = group ?? getCurrentGroupName(getState());
    const run = async () => {
      if (label === undefined) return;
      try {
        const names = change(await GroupCalendarFavoritesService.fetchFavoriteNames(email, label));
        await GroupCalendarFavoritesService.storeFavoriteNames(email, names, label);
        if (label === getCurrentGroupName(getState())) dispatch(favoritesUpdated(names));
      } catch {
        ToastMessage({ text: t('calendar.favorites.storingFavoriteError') });
      }
    };
    const changed = lastChange.then(run);
    lastChange = changed;
    return changed;
  };

export const favoriteName = (name: string) =>
  changeFavorites((names) => (names.includes(name) ? names : [...names, name]));
export const unfavoriteName = (name: string) => changeFavorites((names) => names.filter((other) => other !== name));
export const updateFavorites = (names: string[], group?: string) => changeFavorites(() => names, group);
