import { createReducer } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import { nowWithTimezone } from '../../../i18n/dates';
import type { Group } from '../../../models/group';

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

export const scheduleReducer = createReducer(defaultScheduleState, () => {});
