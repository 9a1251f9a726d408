import { createReducer } from '@reduxjs/toolkit';
import type { RootState } from '../../../app/store';
import { action } from '../../../main/store/action';
import { clearNewEventData, setMeetingToModify, updateEventStart } from '../meeting/meetingState';
import { type CustomRecurrenceOptionsTypes, followStart } from './recurrenceRule';

/** How the meeting being edited is repeated. */
export interface RecurringEventsState {
  currentRecurrenceSelected: {
    /** What the meeting will carry, such as "FREQ=DAILY;INTERVAL=1"; empty for none. */
    rrule: string;
    /** What the user has chosen; absent for the rule of a saved meeting, which keeps its days whatever its start does. */
    type?: CustomRecurrenceOptionsTypes;
  };
}

export const defaultRecurringEventsState: RecurringEventsState = {
  currentRecurrenceSelected: { rrule: '', type: undefined },
};

export const setRecurrenceSelectedRRule = action(
  'recurringCustom/SET_RECURRENCE_SELECTED_RRULE',
  (rrule: string, recurrenceType?: CustomRecurrenceOptionsTypes) => ({ rrule, recurrenceType }),
);
export const clearRecurrenceSelected = action('recurringCustom/CLEAR_RECURRENCE_SELECTED');

export const recurringEventsReducer = createReducer(defaultRecurringEventsState, (builder) => {
  builder
    .addCase(setRecurrenceSelectedRRule, (state, { rrule, recurrenceType }) => {
      state.currentRecurrenceSelected = { rrule, type: recurrenceType };
    })
    .addCase(clearRecurrenceSelected, () => defaultRecurringEventsState)
    .addCase(clearNewEventData, () => defaultRecurringEventsState)
    .addCase(setMeetingToModify, (state, { event }) => {
      state.currentRecurrenceSelected = { rrule: event.rrule ?? '', type: undefined };
    })
    .addCase(updateEventStart, ({ currentRecurrenceSelected: selected }, { start }) => {
      if (selected.type) selected.rrule = followStart(selected.rrule, selected.type, start);
    });
});

export const getRRule = (state: RootState) => state.recurringEvents.currentRecurrenceSelected.rrule;
