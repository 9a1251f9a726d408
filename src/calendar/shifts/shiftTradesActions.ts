import { joinPages, latest, newest, shared } from '../../main/rest/latest';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import { ShiftAPI } from './ShiftAPI';
import {
  getMarketplaceOffers,
  marketplaceOffersFetched,
  pendingChangeRequestsFetched,
  updateRefreshButtonWasPressed,
} from './shiftTradesState';

const newRequests = newest();

/** Loads the user's pending requests. Fails when they can't be loaded. */
export const fetchPendingChangeRequests = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const isNewest = newRequests();
  const shifts = await ShiftAPI.fetchPendingChangeRequests(getUserToken(getState()));
  if (isNewest()) dispatch(pendingChangeRequestsFetched(shifts));
};

const newOffers = newest();
const newPage = latest();

/** Loads a page of the marketplace: the first one replaces what is held, later ones join it. Fails when it can't be loaded. */
export const fetchMarketplaceOffers =
  (page?: number, perPage?: number): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const isNewest = newOffers();
    const isLatest = newPage();
    const isFirst = !page || page === 1;
    const token = getUserToken(getState());
    const load = () => ShiftAPI.fetchMarketplaceOffers(token, page, perPage);
    // Who goes on asking for a later one waits for the same answer.
    const answer = isFirst ? load() : shared(`marketplace ${page} ${perPage} ${token}`, load);
    const { marketplaceOffers, total } = await answer;
    // It joins what was held when it was asked for.
    if ((!isFirst && !isLatest()) || !isNewest()) return;
    const held = isFirst ? [] : getMarketplaceOffers(getState());
    const offers = joinPages(held, marketplaceOffers, ({ changeRequests }) => changeRequests[0]?.id);
    const count = total ? Number(total) : undefined;
    // An earlier offer that has come meanwhile stands on a page that was loaded before.
    if (perPage && !isFirst && offers.length === held.length && offers.length < (count ?? 0)) {
      return dispatch(fetchMarketplaceOffers(1, held.length + perPage));
    }
    // What can't be read doesn't count: it would be waited for in vain.
    const isAll = isFirst && !!perPage && !!count && perPage >= count;
    dispatch(marketplaceOffersFetched(offers, isAll ? offers.length : count));
  };

/** Loads both lists again and shows each from its start. What can't be loaded stays as it is. */
export const refreshShiftTrades = (): AsyncAction<Promise<void>> => async (dispatch) => {
  try {
    await dispatch(fetchPendingChangeRequests());
    await dispatch(fetchMarketplaceOffers());
    dispatch(updateRefreshButtonWasPressed(true));
  } catch {}
};
