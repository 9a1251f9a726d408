import { createReducer } from '@reduxjs/toolkit';
import type { Schedule } from '../../models/trades/schedule';

export interface ShiftState {
  /** The whole shift is being loaded. */
  fetching: boolean;
  /** The shift that the shift screen shows: at first as its list knew it, then with everything. Absent without one. */
  shift?: Schedule;
}

export const defaultShiftState: ShiftState = { fetching: false, shift: undefined };

export const shiftReducer = createReducer(defaultShiftState, () => {});
