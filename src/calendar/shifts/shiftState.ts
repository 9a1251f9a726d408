import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../app/store';
import { action } from '../../main/store/action';
import type { Schedule } from '../../models/trades/schedule';

export interface ShiftState {
  /** The whole shift is being loaded. */
  fetching: boolean;
  /** The shift of the screen in view: at first as its list knew it, then with everything. Absent without one. */
  shift?: Schedule;
  /** It has everything, its trades among it, as the service told it last. */
  isWhole: boolean;
}

export const defaultShiftState: ShiftState = { fetching: false, shift: undefined, isWhole: false };

export const setShift = action('shift/SET_SHIFT', (shift?: Schedule, isWhole?: boolean) => ({
  shift,
  isWhole: !!isWhole,
}));
export const resetShift = () => setShift();
export const shiftRequested = action('shift/FETCH_SHIFT_DETAIL_REQUEST');
export const shiftFetched = action('shift/FETCH_SHIFT_DETAIL_SUCCESS', (shift: Schedule) => ({ shift }));
export const shiftFailed = action('shift/FETCH_SHIFT_DETAIL_FAILURE');
/** A trade has changed that shift, which the calendar may show too. */
export const shiftUpdated = action('shift/UPDATE_SHIFT', (shift: Schedule) => ({ shift }));
/** The shifts of that shift's trades aren't as the calendar knows them any more. */
export const relatedShiftsRemoved = action('shift/REMOVE_RELATED_SHIFTS', (shift: Schedule) => ({ shift }));

export const shiftReducer = createReducer(defaultShiftState, (builder) => {
  builder
    .addCase(setShift, (state, { shift, isWhole }) => {
      state.shift = shift;
      state.isWhole = isWhole;
      if (!shift) state.fetching = false;
    })
    .addCase(shiftRequested, (state) => {
      state.fetching = true;
    })
    .addCase(shiftFetched, (state, { shift }) => {
      state.shift = shift;
      state.isWhole = true;
      state.fetching = false;
    })
    .addCase(shiftFailed, (state) => {
      state.fetching = false;
    });
});

export const getShift = (state: RootState) => state.shift.shift;
export const isShiftWhole = (state: RootState) => state.shift.isWhole;
export const getShiftIsFetching = (state: RootState) => state.shift.fetching;
