import { createReducer } from '@reduxjs/toolkit';
import { action } from '../../main/store/action';
import type { Schedule } from '../../models/trades/schedule';

export interface ShiftState {
  /** The whole shift is being loaded. */
  fetching: boolean;
  /** The shift that the shift screen shows: at first as its list knew it, then with everything. Absent without one. */
  shift?: Schedule;
}

export const defaultShiftState: ShiftState = { fetching: false, shift: undefined };

/** A trade has changed that shift, which the calendar may show too. */
export const shiftUpdated = action('shift/UPDATE_SHIFT', (shift: Schedule) => ({ shift }));
/** The shifts of that shift's trades aren't as the calendar knows them any more. */
export const relatedShiftsRemoved = action('shift/REMOVE_RELATED_SHIFTS', (shift: Schedule) => ({ shift }));

export const shiftReducer = createReducer(defaultShiftState, () => {});
