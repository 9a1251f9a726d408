import type { Moment } from 'moment-timezone';
import { nowWithTimezone } from '../../../i18n/dates';
import { ask, clearWay } from '../../../main/navigation/ask';
import { openRoute } from '../../../main/navigation/NavigationService';
import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { findMade, Outdated, sendChange } from '../../../main/rest/changes';
import { getUserToken } from '../../../main/session/authenticationState';
import { findScheduleGroupById } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import type { Assignable } from '../../../models/assignableEvent';
import { Schedule } from '../../../models/trades/schedule';
import { EventAPI } from '../../personal/EventAPI';
import { fetchDays, refreshEvents } from '../../personal/eventActions';
import { ShiftAPI } from '../../shifts/ShiftAPI';
import { getShift, setShift } from '../../shifts/shiftState';
import {
  getModifiedScheduleValues,
  getPlannerComments,
  scheduleModificationFailed,
  scheduleModificationRequested,
  scheduleModificationSent,
  setScheduleToModify,
} from './scheduleState';

/** Opens the form of a shift, and tells whether it was changed. */
export const editSchedule =
  (event: Schedule): AsyncAction<Promise<boolean>> =>
  async (dispatch) => {
    if (!clearWay('ScheduleModalNavigator')) return false;
    dispatch(setScheduleToModify(event));
    return !!(await ask('ScheduleModalNavigator', { event }));
  };

/** Opens the form of a task on offer. What is changed there counts once the task is taken. */
export const editAssignable =
  (task: Assignable): AsyncAction =>
  (dispatch, getState) => {
    const { id, name, groupId = 0, startTime, endTime, allowCustomMoments, annotation, comment } = task;
    const event = new Schedule({
      id,
      name,
      startTime,
      endTime,
      allowCustomMoments,
      annotation,
      comment,
      group: findScheduleGroupById(getState(), groupId),
      allDay: task.isAllDay(),
    });
    dispatch(setScheduleToModify(event));
    openRoute('scheduleModification', { event });
  };

type Values = Pick<Schedule, 'startTime' | 'endTime' | 'allDay' | 'annotation' | 'comment'>;

const isSameText = (a = '', b = '') => a.trim() === b.trim();
const isWithinDay = (from?: Moment, to?: Moment) => !!from && !!to && to >= from && to < from.clone().add(1, 'day');
/** The service gives a whole day its own hours, those of the hospital's zone, whatever it was sent with. */
const isSameTime = (now: Schedule, { startTime, endTime, allDay }: Values) =>
  allDay && now.isAllDay()
    ? isWithinDay(now.startTime, startTime) && isWithinDay(endTime, now.endTime)
    : startTime?.isSame(now.startTime) && endTime?.isSame(now.endTime);
const holds = (now: Schedule, values: Values) =>
  isSameTime(now, values) && isSameText(now.annotation, values.annotation) && isSameText(now.comment, values.comment);

/**
 * Saves the form, unless the shift is as none of `known`: a planner may have moved it, and all of it is written. These are
 * what the form was opened with, and what it has sent since: that may have arrived without an answer.
 */
export const sendScheduleModifications =
  (known: Values[]): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const values = getModifiedScheduleValues(getState());
    const { id, startTime, endTime, allDay, annotation, comment } = values;
    const token = getUserToken(getState());
    const fetchShift = () => ShiftAPI.fetchShiftDetail(token, id);
    dispatch(scheduleModificationRequested());
    try {
      await sendChange(
        `shift ${id}: edit ${JSON.stringify([startTime, endTime, allDay, annotation, comment])}`,
        () => EventAPI.saveScheduleModifications(token, id, values),
        async () => holds(await fetchShift(), values),
        async () => {
          const now = await fetchShift();
          // An earlier form may have sent it, without an answer.
          const isKnown = known.some((each) => holds(now, each)) || (await findMade(`shift ${id}`)).length > 0;
          if (!isKnown) throw new Outdated();
          known.push(now, values);
        },
      );
      // The form may be opened again before the shift has been loaded.
      const shown = getShift(getState());
      const saved = { startTime, endTime, allDay, annotation, comment };
      if (shown && shown.id === id) dispatch(setShift(shown.merge(saved), true));
      dispatch(refreshEvents(values.startTime));
      dispatch(scheduleModificationSent());
    } catch (failure) {
      dispatch(scheduleModificationFailed());
      throw failure;
    }
  };

/** Whether the tasks stand in the user's calendar, perhaps until somebody approves them. */
const areTaken =
  (tasks: Assignable[]): AsyncAction<Promise<boolean>> =>
  async (_, getState) => {
    const day = tasks[0]?.startTime ?? nowWithTimezone();
    const { schedules, pendingAssignments } = await fetchDays(getUserToken(getState()), day);
    return tasks.every((task) =>
      [...schedules, ...pendingAssignments].some(
        ({ name, group, startTime }) =>
          name === task.name && group?.id === task.groupId && startTime?.isSame(task.startTime),
      ),
    );
  };

/** Takes tasks on offer into the user's own calendar, all of them or none. */
export const addNewEvents =
  (tasks: Assignable[]): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const token = getUserToken(getState());
    const comments = getPlannerComments(getState());
    await sendChange(
      `assignable tasks ${tasks.map(({ id }) => id)}: take`,
      () => EventAPI.addNewEvents(token, tasks, comments),
      () => dispatch(areTaken(tasks)),
    );
    trackEvent(PendoEvents.ACTION_ADD_CALENDAR_SHIFT);
    dispatch(refreshEvents(tasks[0]?.startTime));
  };
