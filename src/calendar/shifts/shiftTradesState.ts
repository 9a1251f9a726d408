import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import type { Schedule } from '../../models/trades/schedule';

export enum ShiftTradeTabs {
  OFFERS = 'offers',
  MARKETPLACE = 'marketplace',
}

export interface ShiftTradesState {
  /** The shifts with a change request of the user that nobody has decided yet. */
  pendingChangeRequests: Schedule[];
  /** The shifts that the marketplace offers, of the page loaded last. */
  marketplaceOffers: Schedule[];
  /** The user asked for fresh lists; the tabs take it back once they show their first shift again. */
  refreshButtonWasPressed: boolean;
  currentTab: ShiftTradeTabs;
}

export const defaultShiftTradesState: ShiftTradesState = {
  pendingChangeRequests: [],
  marketplaceOffers: [],
  refreshButtonWasPressed: false,
  currentTab: ShiftTradeTabs.OFFERS,
};

export const shiftTradesReducer = createReducer(defaultShiftTradesState, () => {});

export const getShiftTradeCurrentTab = (state: RootState) => state.shiftTrades.currentTab;
