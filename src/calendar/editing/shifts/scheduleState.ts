import { createReducer } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import type { RootState } from '../../../app/store';
import { nowWithTimezone } from '../../../i18n/dates';
import { action } from '../../../main/store/action';
import type { Group } from '../../../models/group';
import type { Schedule } from '../../../models/trades/schedule';

/** A task as the user edits it. */
interface ModifiedSchedule {
  /** Absent, as the group is, until a task has been opened. */
  id?: number;
  name: string;
  group?: Group;
  comment: string;
  annotation: string;
  startTime: Moment;
  endTime: Moment;
  allDay: boolean;
  /** The user may change the start and the end. */
  allowCustomMoments: boolean;
}

export interface ScheduleState {
  /** The changes are being sent. */
  fetching: boolean;
  modifiedSchedule: ModifiedSchedule;
  /** What the user writes to the planner of each group, by the group's id. */
  plannerComments: Record<string, string>;
}

export const defaultScheduleState = (): ScheduleState => ({
  fetching: false,
  modifiedSchedule: {
    id: undefined,
    name: '',
    group: undefined,
    comment: '',
    annotation: '',
    startTime: nowWithTimezone(),
    endTime: nowWithTimezone(),
    allDay: false,
    allowCustomMoments: false,
  },
  plannerComments: {},
});

export const setScheduleToModify = action('schedule/SET_CURRENT_SCHEDULE', (schedule: Schedule) => ({ schedule }));
export const modifySchedule = action('schedule/MODIFY_SCHEDULE', (changes: Partial<ModifiedSchedule>) => ({ changes }));
export const setPlannerComment = action('schedule/SET_PLANNER_COMMENT', (comment: string, groupId?: number) => ({
  comment,
  groupId,
}));
export const clearPlannerComments = action('schedule/CLEAR_PLANNER_COMMENTS');

export const scheduleModificationRequested = action('schedule/SENDING_SCHEDULE_MODIFICATION_REQUEST');
export const scheduleModificationSent = action('schedule/SENDING_SCHEDULE_MODIFICATION_SUCCESS');
export const scheduleModificationFailed = action('schedule/SENDING_SCHEDULE_MODIFICATION_FAILURE');

export const scheduleReducer = createReducer(defaultScheduleState, (builder) => {
  builder
    .addCase(setScheduleToModify, (state, { schedule }) => {
      const { id, name = '', group, comment = '', annotation = '' } = schedule;
      const { startTime = nowWithTimezone(), endTime = startTime, allowCustomMoments = false } = schedule;
      const allDay = schedule.isAllDay();
      state.modifiedSchedule = { id, name, group, comment, annotation, startTime, endTime, allDay, allowCustomMoments };
    })
    .addCase(modifySchedule, (state, { changes }) => {
      Object.assign(state.modifiedSchedule, changes);
    })
    .addCase(setPlannerComment, (state, { comment, groupId }) => {
      state.plannerComments[`${groupId}`] = comment;
    })
    .addCase(clearPlannerComments, (state) => {
      state.plannerComments = {};
    })
    .addCase(scheduleModificationRequested, (state) => {
      state.fetching = true;
    })
    .addCase(scheduleModificationSent, (state) => {
      state.fetching = false;
    })
    .addCase(scheduleModificationFailed, (state) => {
      state.fetching = false;
    });
});

export const getModifiedScheduleValues = (state: RootState) => state.schedule.modifiedSchedule;
export const getPlannerComments = (state: RootState) => state.schedule.plannerComments;
