import type { Moment } from 'moment-timezone';
import { nowWithTimezone, startOfWeek, toDayString } from '../../i18n';
import { isGone, sendChange } from '../../main/rest/changes';
import type { RequestFailure } from '../../main/rest/client';
import { latest } from '../../main/rest/latest';
import { getUserToken } from '../../main/session/authenticationState';
import { findScheduleGroupById, getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { Meeting, type MeetingAnswer } from '../../models/meeting';
import { parseList, parseTime } from '../../models/record';
import { parsePreview } from '../../models/trades/parse';
import type { Schedule } from '../../models/trades/schedule';
import { matterAnswered } from '../../notifications/notificationActionsState';
import { fetchNotifications } from '../../notifications/notificationsActions';
import {
  covers,
  type Occurrence,
  RecurrencesAnswerKind,
  type RecurrencesInvitationAnswerKind,
} from '../editing/eventChanges';
import { ShiftAPI } from '../shifts/ShiftAPI';
import { Attendee } from './attendee';
import { EventAPI } from './EventAPI';
import { changeRequestFailed } from './errorState';
import {
  assignableEventsFailed,
  assignableEventsFetched,
  assignableEventsRequested,
  assignableEventUpdated,
  attendeesFetched,
  attendeesRequested,
} from './eventState';
import { Events } from './events';
import { refreshMonth } from './personalCalendarActions';
import { getSelectedDate, invitationAnswered } from './personalCalendarState';

/** Loads the month of that time again after something in it has changed, and what still waits for an answer. */
export const refreshEvents =
  (date = nowWithTimezone()): AsyncAction<Promise<void>> =>
  (dispatch) => {
    dispatch(fetchNotifications());
    return dispatch(refreshMonth(date));
  };

/** What stands in the user's calendar on these days: it tells what has become of a change. */
export async function fetchDays(token: string, first: Moment, last = first) {
  const answer = await EventAPI.fetchEvents(token, first, last.clone().add(1, 'day'));
  return Events.parse(answer.events);
}

/** Sends a change of the calendar. A refusal fails, and stays in the store until somebody acknowledges it. */
const changeCalendar =
  (send: (token: string, accountId?: number) => Promise<unknown>): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      await send(getUserToken(getState()), getSessionAccount(getState())?.id);
    } catch (error) {
      dispatch(changeRequestFailed(error));
      throw error;
    }
  };

// Answers to invitations. They fail only when the service refuses the answer, not when something can't be loaded later.

/** The meeting or the occurrence that is answered: a meeting, or what a notification knows of one. */
type Invitation = Pick<Meeting, 'id' | 'startTime' | 'startText'> & { isRecurrent?: boolean; answer?: MeetingAnswer };

/** Gets the meeting as it is after the answer, unless that can't be loaded. */
type OnUpdated = (meeting: Meeting) => void;

const { ALL, THIS_AND_NEXT, ONLY_THIS } = RecurrencesAnswerKind;

/** The meeting as it is now. Of a series that has no occurrence with that start any more, the service tells of the next one. */
const readMeeting =
  ({ id, startText, isRecurrent }: Invitation): AsyncAction<Promise<Meeting>> =>
  async (_, getState) => {
    // Without the start the service would tell of the first occurrence of a series.
    const start = isRecurrent ? startText : undefined;
    return Meeting.parse(await EventAPI.fetchMeetingDetail(getUserToken(getState()), id, start));
  };

/** Sends an answer, and brings it to what shows the meeting. */
const answerInvitation =
  (
    invitation: Invitation,
    [answer, answerKind]: readonly [MeetingAnswer, RecurrencesAnswerKind],
    onUpdated: OnUpdated | undefined,
    send: (token: string, accountId?: number) => Promise<unknown>,
  ): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    const { id, startTime, startText } = invitation;
    await dispatch(
      changeCalendar((token, accountId) =>
        sendChange(
          `invitation ${id}: ${answer} ${startText} ${answerKind}`,
          () => send(token, accountId),
          // One that had this answer before tells nothing.
          async () => invitation.answer !== answer && (await dispatch(readMeeting(invitation))).answer === answer,
        ),
      ),
    );

    dispatch(invitationAnswered(invitation, answer, answerKind));
    dispatch(matterAnswered('meeting', id));
    dispatch(refreshEvents(startTime));
    if (!onUpdated) return;
    try {
      onUpdated(await dispatch(readMeeting(invitation)));
    } catch {}
  };

export const confirmEvent = (invitation: Invitation, onUpdated?: OnUpdated) =>
  answerInvitation(invitation, ['yes', ALL], onUpdated, (token, accountId) =>
    EventAPI.confirm(token, accountId, invitation.id),
  );

export const declineEvent = (invitation: Invitation, onUpdated?: OnUpdated) =>
  answerInvitation(invitation, ['no', ALL], onUpdated, (token, accountId) =>
    EventAPI.decline(token, accountId, invitation.id),
  );

const answers: Record<RecurrencesInvitationAnswerKind, readonly [MeetingAnswer, RecurrencesAnswerKind]> = {
  yes_all: ['yes', ALL],
  no_all: ['no', ALL],
  yes_current_and_next: ['yes', THIS_AND_NEXT],
  no_current_and_next: ['no', THIS_AND_NEXT],
  yes_current: ['yes', ONLY_THIS],
  no_current: ['no', ONLY_THIS],
};

export const answerRecEvent = (
  invitation: Invitation,
  answerKind: RecurrencesInvitationAnswerKind,
  onUpdated?: OnUpdated,
) =>
  answerInvitation({ ...invitation, isRecurrent: true }, answers[answerKind], onUpdated, (token, accountId) =>
    EventAPI.answerRecEvent(token, accountId, invitation.id, invitation.startText ?? '', answerKind),
  );

/** The meetings of the four weeks around that time. */
export const fetchMeetingsAround =
  (time = nowWithTimezone()): AsyncAction<Promise<Meeting[]>> =>
  async (_, getState) => {
    const [first, last] = [time.clone().subtract(2, 'weeks'), time.clone().add(2, 'weeks')];
    return (await fetchDays(getUserToken(getState()), first, last)).meetings;
  };

/**
 * The meeting as it is now, wherever it has been moved. An occurrence that was moved by itself has left its series: it has
 * another id, and only its name and its organiser are as before. What stood around it `before` can't be it: without anything
 * new it was cancelled, and this fails as for any meeting that isn't there any more.
 */
export const findMeeting =
  (shown: Invitation, before: Promise<Meeting[]>): AsyncAction<Promise<Meeting>> =>
  async (dispatch) => {
    const next = await dispatch(readMeeting(shown));
    if (!shown.isRecurrent || covers(shown, next, ONLY_THIS)) return next;
    const known = await before;
    const wasThere = (meeting: Occurrence) => known.some((other) => covers(other, meeting, ONLY_THIS));
    // What was read after the change tells nothing about it.
    if (!wasThere(shown)) return next;
    const time = parseTime(shown.startText);
    const now = await dispatch(fetchMeetingsAround(time));
    // The calendar may not have held the next month, where a series goes on that was never moved.
    const hasStayed = now.some((meeting) => meeting.id === next.id && wasThere(meeting));
    const isAlike = ({ id, name, ownerAccountId }: Meeting) =>
      id === next.id ? !hasStayed : name === next.name && ownerAccountId === next.ownerAccountId;
    const distance = ({ startTime }: Meeting) => Math.abs(startTime?.diff(time) ?? 0);
    const [moved] = now
      .filter((meeting) => isAlike(meeting) && !wasThere(meeting))
      .sort((a, b) => distance(a) - distance(b));
    if (!moved) throw { status: 404 } satisfies Partial<RequestFailure>;
    return dispatch(readMeeting(moved));
  };

/**
 * Takes a task off the user's calendar. Fails when the service refuses it. The calendar tells whether it is gone: some
 * groups have to approve that first.
 */
export const deleteSchedule =
  (schedule: Schedule): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { id, group } = schedule;
    const me = getSessionAccount(getState());
    const isOff = (now: Schedule) => !now.isAssignedTo(me) || now.isUnassigned();
    /** One's own shift can always be seen. */
    const isHidden = (failure: Partial<RequestFailure>) => {
      if (failure.status !== 403) throw failure;
      return true;
    };
    await dispatch(
      changeCalendar((token) =>
        sendChange(
          `shift ${id}: take off`,
          () => isGone(EventAPI.deleteSchedule(token, id, group?.id)),
          () => isGone(ShiftAPI.fetchShiftDetail(token, id), isOff).catch(isHidden),
        ),
      ),
    );
    await dispatch(refreshEvents(schedule.startTime));
  };

// Who is invited

/** Everybody who is invited, page by page. Whoever is missing here is uninvited when the meeting is saved. */
export async function readAttendees(token: string, { id, startText }: Meeting): Promise<Attendee[]> {
  const attendees = new Map<unknown, Attendee>();
  for (let page = 0, known = -1; known < attendees.size; page++) {
    known = attendees.size;
    const answer = await EventAPI.fetchAttendees(token, id, page, startText);
    if (!Array.isArray(answer)) throw new Error('The attendees came without their list');
    for (const attendee of parseList(answer, Attendee.parse)) attendees.set(attendee.account?.id, attendee);
  }
  return [...attendees.values()];
}

let loads = 0;

/** Loads who is invited; gives nothing when that fails. */
export const fetchAttendees =
  (meeting: Meeting): AsyncAction<Promise<Attendee[] | undefined>> =>
  async (dispatch, getState) => {
    const load = ++loads;
    dispatch(attendeesRequested(meeting, load));
    const attendees = await readAttendees(getUserToken(getState()), meeting).catch(() => undefined);
    if (attendees) dispatch(attendeesFetched(meeting, load, attendees));
    return attendees;
  };

// What pickers offer

const newAssignables = latest();

/** Loads the tasks that the user may add on that day, or on the day that the calendar shows. */
export const fetchAssignableEvents =
  (date?: Moment): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const isLatest = newAssignables();
    const day = date ?? getSelectedDate(getState());
    dispatch(assignableEventsRequested(toDayString(day)));
    try {
      const groups = await EventAPI.fetchAssignableEvents(getUserToken(getState()), day);
      if (isLatest()) dispatch(assignableEventsFetched(groups));
      return true;
    } catch {
      if (isLatest()) dispatch(assignableEventsFailed());
      return false;
    }
  };

/** Takes what the user has edited of a task over to the list that offers it. */
export const updateAssignableEvent = (): AsyncAction => (dispatch, getState) => {
  const { id, annotation, comment, startTime, endTime, allDay } = getState().schedule.modifiedSchedule;
  const offered = getState().event.assignableGroups.flatMap((group) => group.availableEvents ?? []);
  const task = offered.find((other) => other.id === id);
  if (!task) return;
  const hasItsHours = allDay === task.isAllDay() && startTime.isSame(task.startTime) && endTime.isSame(task.endTime);
  // What was said of its hours doesn't hold for others.
  const hours = hasItsHours ? {} : { startTime, endTime, allDay, block: undefined, hasConflicts: undefined };
  const changes = { annotation, comment, ...hours };
  dispatch(assignableEventUpdated(task.merge(changes), changes));
};

/** Loads the six weeks around that month for the shift picker. */
export const fetchSchedules =
  (
    date: Moment,
    group?: { id?: number },
    skillAccount?: { id?: number },
    fromAccount?: { id?: number },
  ): AsyncAction<Promise<Schedule[]>> =>
  async (_dispatch, getState) => {
    const start = startOfWeek(date.clone().startOf('month'));
    const end = start.clone().add(6, 'weeks');
    const token = getUserToken(getState());
    const answer = await EventAPI.fetchSkilledTasks(token, start, end, group, skillAccount, fromAccount);
    const shifts = parseList(answer, (row) => parsePreview(row, findScheduleGroupById(getState(), row.group?.id)));
    return shifts.sort((a, b) => (a.startTime?.valueOf() ?? 0) - (b.startTime?.valueOf() ?? 0));
  };
