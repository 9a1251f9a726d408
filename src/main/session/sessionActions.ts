import type { Account } from '../../models/account';
import { Event } from '../../models/event';
import { parseList } from '../../models/record';
import type { AsyncAction } from '../store/action';
import { getUserToken } from './authenticationState';
import { getSessionGroups, productsFailed, productsFetched, productsRequested } from './sessionState';
import { UserAPI } from './UserAPI';

/** Products may have been bought or ended since the login. */
export const fetchProducts = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  dispatch(productsRequested());
  try {
    const { accountProducts, commonProducts, groupProducts } = await UserAPI.fetchProducts(getUserToken(getState()));
    // Nobody has lost all of them: this says nothing of products.
    if (!(accountProducts || commonProducts || groupProducts)) throw new Error('The answer names no products');
    const ofGroups = Object.entries(groupProducts ?? {}).map(([id, codes]) => [id, codes ?? []]);
    dispatch(productsFetched([...(accountProducts ?? []), ...(commonProducts ?? [])], Object.fromEntries(ofGroups)));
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
