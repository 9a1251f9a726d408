import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { action } from '../../main/store/action';
import type { Schedule } from '../../models/trades/schedule';
import { setTradesInitialTab } from '../personal/calendarMenuState';

export enum ShiftTradeTabs {
  OFFERS = 'offers',
  MARKETPLACE = 'marketplace',
}

export interface ShiftTradesState {
  /** The shifts with a change request of the user that nobody has decided yet. */
  pendingChangeRequests: Schedule[];
  /** The shifts that the marketplace offers, of all pages loaded. */
  marketplaceOffers: Schedule[];
  /** How many it offers in all; absent when the service doesn't tell. */
  marketplaceTotal?: number;
  /** The user asked for fresh lists; the tabs take it back once they show their first shift again. */
  refreshButtonWasPressed: boolean;
  currentTab: ShiftTradeTabs;
}

export const defaultShiftTradesState: ShiftTradesState = {
  pendingChangeRequests: [],
  marketplaceOffers: [],
  marketplaceTotal: undefined,
  refreshButtonWasPressed: false,
  currentTab: ShiftTradeTabs.OFFERS,
};

export const pendingChangeRequestsFetched = action(
  'shift/FETCH_PENDING_CHANGE_REQUESTS_SUCCESS',
  (shifts: Schedule[]) => ({ shifts }),
);
export const marketplaceOffersFetched = action(
  'shift/FETCH_MARKETPLACE_OFFERS_SUCCESS',
  (marketplaceOffers: Schedule[], total?: number) => ({ marketplaceOffers, total }),
);
export const updateRefreshButtonWasPressed = action(
  'shift/UPDATE_REFRSH_BUTTON_WAS_PRESSED',
  (wasPressed: boolean) => ({ wasPressed }),
);
export const selectTab = action('shift/SET_CURRENT_TAB', (currentTab: ShiftTradeTabs) => ({ currentTab }));

export const shiftTradesReducer = createReducer(defaultShiftTradesState, (builder) => {
  builder
    .addCase(pendingChangeRequestsFetched, (state, { shifts }) => {
      state.pendingChangeRequests = shifts;
    })
    .addCase(marketplaceOffersFetched, (state, { marketplaceOffers, total }) => {
      state.marketplaceOffers = marketplaceOffers;
      state.marketplaceTotal = total;
    })
    .addCase(updateRefreshButtonWasPressed, (state, { wasPressed }) => {
      state.refreshButtonWasPressed = wasPressed;
    })
    .addCase(selectTab, (state, { currentTab }) => {
      state.currentTab = currentTab;
    })
    // A link leads to a tab, also when the trades are open already.
    .addCase(setTradesInitialTab, (state, { tabIndex }) => {
      state.currentTab = tabIndex === 1 ? ShiftTradeTabs.MARKETPLACE : ShiftTradeTabs.OFFERS;
    });
});

export const getPendingChangeRequests = (state: RootState) => state.shiftTrades.pendingChangeRequests;
export const getMarketplaceOffers = (state: RootState) => state.shiftTrades.marketplaceOffers;
export const getMarketplaceTotal = (state: RootState) => state.shiftTrades.marketplaceTotal;
export const getRefreshButtonWasPressed = (state: RootState) => state.shiftTrades.refreshButtonWasPressed;
export const getShiftTradeCurrentTab = (state: RootState) => state.shiftTrades.currentTab;
