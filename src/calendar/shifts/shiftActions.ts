import { toDayString } from '../../i18n';
import { afterTransition } from '../../main/navigation/afterTransition';
import { newest } from '../../main/rest/latest';
import { getUserToken } from '../../main/session/authenticationState';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import type { Account } from '../../models/account';
import type { ChangeRequestAction } from '../../models/trades/changeRequest';
import { ChangeRequestSummary } from '../../models/trades/changeRequestSummary';
import type { Schedule } from '../../models/trades/schedule';
import { refreshEvents } from '../personal/eventActions';
import { fetchDaysEvents } from '../personal/personalCalendarActions';
import { isDayHeld } from '../personal/personalCalendarState';
import { ShiftAPI } from './ShiftAPI';
import {
  getShift,
  relatedShiftsRemoved,
  resetShift,
  setShift,
  shiftFailed,
  shiftFetched,
  shiftRequested,
} from './shiftState';
import type { ChangeRequestResponse } from './trades/changeRequestResponse';

const newLoad = newest();

/**
 * Loads the whole shift, for the store as long as its screen is in view. Gives nothing when that fails. Somebody else's
 * isn't whole without the summary, which says in how many ways it is offered to the user.
 */
export const fetchShiftDetail =
  (id?: number): AsyncAction<Promise<Schedule | undefined>> =>
  async (dispatch, getState) => {
    const isNewest = newLoad();
    const token = getUserToken(getState());
    const me = getSessionAccount(getState());
    const inView = getShift(getState());
    const known = inView?.id === id ? inView : undefined;
    if (known) dispatch(shiftRequested());
    const [loaded, summary] = await Promise.all([
      ShiftAPI.fetchShiftDetail(token, id).catch(() => undefined),
      // The user's own needs none, nor what they have just given away. A link brings it along.
      known?.isAssignedTo(me)
        ? (known.changeRequestSummary ?? new ChangeRequestSummary())
        : ShiftAPI.fetchShiftChangeRequestSummary(token, id).catch(() => known?.changeRequestSummary),
    ]);
    const shift = loaded?.isAssignedTo(me) ? loaded : summary && loaded?.set('changeRequestSummary', summary);
    if (getShift(getState())?.id !== id || (shift && !isNewest())) return shift;
    dispatch(shift ? shiftFetched(shift) : shiftFailed());
    return shift;
  };

/** Brings the calendar in line with the trades of a shift, which concern these shifts too. */
export const updateShifts =
  (shift: Schedule, shifts: Schedule[]): AsyncAction =>
  (dispatch, getState) => {
    dispatch(relatedShiftsRemoved(shift));
    const days = new Map(shifts.flatMap(({ startTime }) => (startTime ? [[toDayString(startTime), startTime]] : [])));
    for (const day of days.values()) if (isDayHeld(getState(), day)) dispatch(fetchDaysEvents(day));
  };

/** Loads the shift of a screen, and what its trades have changed in the calendar. */
export const loadShift =
  (shift: Schedule): AsyncAction<Promise<Schedule | undefined>> =>
  async (dispatch) => {
    const loaded = await dispatch(fetchShiftDetail(shift.id));
    const related = [...shift.getChangeRequestsShifts(), ...(loaded?.getChangeRequestsShifts() ?? [])];
    // The calendar lies behind: the shift is drawn first.
    afterTransition(() => dispatch(updateShifts(shift, related)));
    return loaded;
  };

/** The screen of that shift has gone, and what comes late for it is dropped. */
export const closeShift =
  (id?: number): AsyncAction =>
  (dispatch, getState) => {
    if (getShift(getState())?.id === id) dispatch(resetShift());
  };

/** Whether a screen has nothing left to show of a shift after that step. */
function isOver(shift: Schedule, account?: Account, action?: ChangeRequestAction, response?: ChangeRequestResponse) {
  if (response?.isWaitingForAdminApproval()) return !!response.executed;
  switch (action) {
    case 'accept':
    case 'take':
      return true;
    // What both sides have agreed on can't be withdrawn.
    case 'cancel_multi':
      return !shift.agreedRequests.length;
    case 'cancel_multi_part':
      return !shift.agreedRequests.some(({ types }) => types[0] === response?.type);
    case 'cancel':
      return !shift.changeRequests.some(({ types }) => types[0] === response?.type);
    case 'decline':
      return !shift.isAssignedTo(account);
    default:
      return false;
  }
}

/**
 * Follows up what was done with the trades of a shift: shows it as it is now, or says that its screens can close. Both
 * hold for the calendar too, whatever the user looks at by then.
 */
export const followTrade =
  (before: Schedule, action?: ChangeRequestAction, response?: ChangeRequestResponse): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isDone = response?.isWaitingForAdminApproval() ? response.executed : action === 'accept' || action === 'take';
    const after = isDone ? before : await dispatch(loadShift(before));
    if (!after) {
      // What is known of its trades isn't true any more.
      if (getShift(getState())?.id === before.id) dispatch(setShift(before));
      return false;
    }
    if (!isOver(after, getSessionAccount(getState()), action, response)) return false;
    if (isDone) dispatch(updateShifts(before, before.getChangeRequestsShifts()));
    await dispatch(refreshEvents(after.startTime));
    return true;
  };
