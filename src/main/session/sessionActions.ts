import type { Account } from '../../models/account';
import { Event } from '../../models/event';
import { parseList } from '../../models/record';
import { storeToken } from '../storage/authStorage';
import type { AsyncAction } from '../store/action';
import { getUserToken } from './authenticationState';
import { getSessionGroups, productsFailed, productsFetched, productsRequested } from './sessionState';
import { UserAPI } from './UserAPI';

/** Products may have been bought or ended since the login. */
export const fetchProducts = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  dispatch(productsRequested());
  try {
    const { accountProducts, commonProducts, groupProducts } = await UserAPI.fetchProducts(getUserToken(getState()));
    dispatch(productsFetched([...accountProducts, ...commonProducts], groupProducts));
  } catch {
    dispatch(productsFailed());
  }
};

/** What somebody does at the moment. */
export const fetchSummary =
  (account: Account): AsyncAction<Promise<{ events: Event[] }>> =>
  async (_dispatch, getState) => {
    const { events } = await UserAPI.fetchSummary(getUserToken(getState()), account);
    return { events: parseList(events, (event) => Event.parse(event, getSessionGroups(getState()))) };
  };

/**
 * Asks for a renewed token, which serves the next start: this session goes on with the one that it has. Also keeps an
 * idle application informed of new terms of use.
 */
export const refreshToken = (): AsyncAction<Promise<void>> => async (_dispatch, getState) => {
  const sent = getUserToken(getState());
  try {
    const { token } = await UserAPI.ping(sent);
    // After a logout the answer must not bring the session back.
    if (token && getUserToken(getState()) === sent) await storeToken(token);
  } catch {
    // The next one tries again.
  }
};
