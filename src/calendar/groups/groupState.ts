import { createReducer } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import type { RootState } from '../../app/store';
import { nowWithTimezone } from '../../i18n/dates';
import { dateTimezoneChanged } from '../../main/session/authenticationState';
import { action } from '../../main/store/action';
import type { Requirement } from '../../models/requirement';
import { GroupCalendarMenuItem } from './groupCalendarMenuItem';

export interface GroupState {
  /** A time of the day that the group calendar shows. */
  selectedDate: Moment;
  /** In the order of the calendar menu. */
  groups: GroupCalendarMenuItem[];
  /** The group shown; absent while another calendar is chosen. */
  currentGroup?: GroupCalendarMenuItem;
  fetchingRequirements: boolean;
  requirementsFailed: boolean;
  /** Those of the group shown, for the day that was loaded last. */
  requirements: Requirement[];
  /** That day, such as "2026-12-21": they are shown below no other. Absent until some have been loaded. */
  requirementsDay?: string;
}

export const defaultGroupState = (): GroupState => ({
  selectedDate: nowWithTimezone(),
  groups: [],
  currentGroup: undefined,
  fetchingRequirements: false,
  requirementsFailed: false,
  requirements: [],
  requirementsDay: undefined,
});

export const selectDate = action('group/SET_SELECTED_DATE', (date: Moment) => ({ date }));
export const groupCalendarsLoaded = action('group/SET_GROUPS', (groups: GroupCalendarMenuItem[]) => ({ groups }));

/** Without a group another calendar is shown. */
export const setCurrentGroup = action('group/SET_CURRENT_GROUP', (group?: GroupCalendarMenuItem) => ({ group }));

export const requirementsRequested = action('group/FETCH_REQUIREMENTS_REQUEST');
export const requirementsFetched = action(
  'group/FETCH_REQUIREMENTS_SUCCESS',
  (requirements: Requirement[], day: string) => ({ requirements, day }),
);
export const requirementsFailed = action('group/FETCH_REQUIREMENTS_FAILURE');

export const groupReducer = createReducer(defaultGroupState, (builder) => {
  builder
    .addCase(groupCalendarsLoaded, (state, { groups }) => {
      state.groups = groups;
    })
    .addCase(setCurrentGroup, (state, { group }) => {
      // The one that is shown keeps what was loaded for it.
      if (!GroupCalendarMenuItem.areEquals(state.currentGroup, group))
        Object.assign(state, { requirements: [], requirementsDay: undefined, requirementsFailed: false });
      // Coming from another calendar one looks for who works now, not for the day on which the last group was left.
      if (!state.currentGroup) state.selectedDate = nowWithTimezone();
      state.currentGroup = group;
    })
    .addCase(selectDate, (state, { date }) => {
      state.selectedDate = date;
    })
    .addCase(requirementsRequested, (state) => {
      state.fetchingRequirements = true;
      state.requirementsFailed = false;
    })
    .addCase(requirementsFetched, (state, { requirements, day }) => {
      const loaded = { fetchingRequirements: false, requirementsFailed: false };
      Object.assign(state, loaded, { requirements, requirementsDay: day });
    })
    .addCase(requirementsFailed, (state) => {
      state.fetchingRequirements = false;
      state.requirementsFailed = true;
    })
    .addCase(dateTimezoneChanged, (state) => {
      state.selectedDate = nowWithTimezone();
    });
});

export const getGroups = (state: RootState) => state.group.groups;
export const getCurrentGroup = (state: RootState) => state.group.currentGroup;
export const getCurrentGroupName = (state: RootState) => state.group.currentGroup?.label;
export const getGroupCalendarSelectedDate = (state: RootState) => state.group.selectedDate;
export const getRequirements = (state: RootState) => state.group.requirements;
