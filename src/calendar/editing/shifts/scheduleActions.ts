import { ask } from '../../../main/navigation/ask';
import { openRoute } from '../../../main/navigation/NavigationService';
import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { getUserToken } from '../../../main/session/authenticationState';
import { findScheduleGroupById } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import type { Assignable } from '../../../models/assignableEvent';
import { Schedule } from '../../../models/trades/schedule';
import { EventAPI } from '../../personal/EventAPI';
import { refreshEvents } from '../../personal/eventActions';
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
    dispatch(setScheduleToModify(event));
    return !!(await ask('ScheduleModalNavigator', { event }));
  };

/** Opens the form of a task on offer. What is changed there counts once the task is taken. */
export const editAssignable =
  (task: Assignable): AsyncAction =>
  (dispatch, getState) => {
    const { id, name, groupId = 0, startTime, endTime, allowCustomMoments, annotation, comment } = task;
    const event = new Schedule({
      ...{ id, name, startTime, endTime, allowCustomMoments, annotation, comment },
      group: findScheduleGroupById(getState(), groupId),
      allDay: task.isAllDay(),
    });
    dispatch(setScheduleToModify(event));
    openRoute('scheduleModification', { event });
  };

export const sendScheduleModifications = (): AsyncAction<Promise<void>> => async (dispatch, getState) => {
  const values = getModifiedScheduleValues(getState());
  dispatch(scheduleModificationRequested());
  try {
    await EventAPI.saveScheduleModifications(getUserToken(getState()), values.id, values);
    dispatch(refreshEvents(values.startTime));
    dispatch(scheduleModificationSent());
  } catch (failure) {
    dispatch(scheduleModificationFailed());
    throw failure;
  }
};

/** Takes tasks on offer into the user's own calendar, all of them or none. */
export const addNewEvents =
  (tasks: Assignable[]): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      await EventAPI.addNewEvents(getUserToken(getState()), tasks, getPlannerComments(getState()));
      trackEvent(PendoEvents.ACTION_ADD_CALENDAR_SHIFT);
    } finally {
      // They may be taken although no answer came.
      dispatch(refreshEvents(tasks[0]?.startTime));
    }
  };
