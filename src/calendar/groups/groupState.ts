import { createReducer } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import type { RootState } from '../../app/store';
import { nowWithTimezone } from '../../i18n/dates';
import { dateTimezoneChanged } from '../../main/session/authenticationState';
import { action } from '../../main/store/action';
import type { Requirement } from '../../models/requirement';
import type { GroupCalendarMenuItem } from './groupCalendarMenuItem';

export interface GroupState {
  /** A time of the day that the group calendar shows. */
  selectedDate: Moment;
  /** In the order of the calendar menu. */
  groups: GroupCalendarMenuItem[];
  /** The group shown; absent while another calendar is chosen. */
  currentGroup?: GroupCalendarMenuItem;
  fetchingRequirements: boolean;
  /** Those of the group shown, for the day that was loaded last. */
  requirements: Requirement[];
}

export const defaultGroupState = (): GroupState => ({
  selectedDate: nowWithTimezone(),
  groups: [],
  currentGroup: undefined,
  fetchingRequirements: false,
  requirements: [],
});

export const selectDate = action('group/SET_SELECTED_DATE', (date: Moment) => ({ date }));
export const groupCalendarsLoaded = action('group/SET_GROUPS', (groups: GroupCalendarMenuItem[]) => ({ groups }));

/** Without a group another calendar is shown. */
export const setCurrentGroup = action('group/SET_CURRENT_GROUP', (group?: GroupCalendarMenuItem) => ({ group }));

export const groupReducer = createReducer(defaultGroupState, (builder) => {
  builder
    .addCase(groupCalendarsLoaded, (state, { groups }) => {
      state.groups = groups;
    })
    .addCase(setCurrentGroup, (state, { group }) => {
      state.currentGroup = group;
    })
    .addCase(selectDate, (state, { date }) => {
      state.selectedDate = date;
    })
    .addCase(dateTimezoneChanged, (state) => {
      state.selectedDate = nowWithTimezone();
    });
});

export const getGroups = (state: RootState) => state.group.groups;
export const getCurrentGroup = (state: RootState) => state.group.currentGroup;
