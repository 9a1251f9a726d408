import moment, { type Moment } from 'moment-timezone';
import { toDayString } from '../../i18n/dates';
import { Client } from '../../main/rest/client';
import type { Assignable } from '../../models/assignableEvent';
import { Group } from '../../models/group';
import { type Json, parseList } from '../../models/record';
import { AbsenceValidation } from '../editing/absences/absenceValidation';
import type { RecurrencesInvitationAnswerKind } from '../editing/eventChanges';
import type { MeetingState } from '../editing/meeting/meetingState';
import type { ScheduleState } from '../editing/shifts/scheduleState';
import type { Absence } from './absence';
import {
  type AbsenceRequest,
  absenceBody,
  assembleAssignableGroupData,
  longText,
  meetingBody,
  offsetText,
} from './eventBodies';

type Id = number | undefined;
type WithId = { id?: number };

/** Which occurrences of a series a change covers, in the service's words. */
export type AnswerKind = 'current' | 'current_and_next' | 'all';

/** Whom the search for guests leaves out. */
interface ExcludedIds {
  accounts: Id[];
  groups: Id[];
  lists: Id[];
}

/**
 * What is asked of the service about the events of calendars. An occurrence of a series is named by its start, in the
 * very text that the service sent.
 */
export const EventAPI = {
  // Shifts and tasks

  fetchEvents: (token: string, start: Moment, end: Moment) =>
    new Client({
      endpoint: 'api/v2.2/schedule_events/',
      token,
      queryParams: { startDate: toDayString(start), endDate: toDayString(end) },
    }).get(),

  /** The shifts of a group, perhaps only those that somebody could take, or those of somebody. */
  fetchSkilledTasks: (
    token: string,
    start: Moment,
    end: Moment,
    group?: WithId,
    skillAccount?: WithId,
    fromAccount?: WithId,
  ) =>
    new Client({
      endpoint: 'api/v2.2/schedule_events/skilled_tasks',
      token,
      queryParams: {
        startDate: toDayString(start),
        endDate: toDayString(end),
        groupId: group?.id,
        skillAccountId: skillAccount?.id,
        fromAccountId: fromAccount?.id,
      },
    }).get(),

  deleteSchedule: (token: string, id: Id, groupId: Id) =>
    new Client({ endpoint: `api/v2/schedule_events/${id}`, token, queryParams: { group_id: groupId } }).delete(),

  fetchAssignableEvents: async (token: string, date: Moment) => {
    const answer = await new Client({
      endpoint: 'api/v2/schedule_events/assignables',
      token,
      queryParams: { date: longText(date) },
    }).get();
    return parseList(answer.groups, Group.parse);
  },

  addNewEvents: (token: string, assignables: Assignable[], plannerComments: Record<string, string>) =>
    new Client({
      endpoint: 'api/v2.1/schedule_events',
      token,
      body: { groups: assembleAssignableGroupData(assignables, plannerComments) },
    }).post(),

  saveScheduleModifications: (token: string, id: Id, values: ScheduleState['modifiedSchedule']) =>
    new Client({
      endpoint: `api/v2/schedule_events/${id}`,
      token,
      body: { ...values, startTime: offsetText(values.startTime), endTime: offsetText(values.endTime) },
    }).patch(),

  // Meetings

  fetchMeetingDetail: (token: string, id: Id, selectedDate?: string) =>
    new Client({
      endpoint: `api/v2/meeting_events/${id}`,
      token,
      queryParams: { selected_date: selectedDate && offsetText(moment(selectedDate)) },
    }).get(),

  createNewEvent: (
    token: string,
    accountId: Id,
    meeting: MeetingState,
    notify: boolean | undefined,
    convocation: boolean,
    recurrence?: { rrule?: string; dtend?: Moment },
  ) =>
    new Client({
      endpoint: `api/v2/accounts/${accountId}/${recurrence ? 'recurrent_events' : 'events'}`,
      token,
      body: {
        ...meetingBody(meeting, notify),
        convocation,
        rrule: recurrence?.rrule || undefined,
        dtend: recurrence?.dtend?.toISOString(),
      },
    }).post(),

  updateEvent: (token: string, accountId: Id, meeting: MeetingState, id: Id, notify?: boolean) =>
    new Client({
      endpoint: `api/v2/accounts/${accountId}/events/${id}`,
      token,
      body: meetingBody(meeting, notify),
    }).put(),

  /** With `changeType` the user took the recurrence away: the series becomes a single meeting on that date. */
  updateRecurringEvent: (
    token: string,
    accountId: Id,
    meeting: MeetingState,
    id: Id,
    notify: boolean | undefined,
    selectedDate: string,
    answerKind: AnswerKind | undefined,
    rrule: string,
    changeType: boolean,
  ) => {
    const { distributionList: distributionLists, ...body } = meetingBody(meeting, notify);
    const change = answerKind && !changeType ? { answer_kind: answerKind } : { change_type: `${changeType}` };
    return new Client({
      endpoint: `api/v2/accounts/${accountId}/recurrent_events/${id}`,
      token,
      queryParams: { ...change, selected_date: selectedDate },
      // An empty rule would end the series.
      body: { ...body, distributionLists, rrule: changeType ? '' : rrule || undefined },
    }).put();
  },

  deleteMeeting: (token: string, id: Id, notify: boolean) =>
    new Client({ endpoint: `api/v2/meeting_events/${id}`, token, body: { notify } }).delete(),

  /** Only who can't choose the occurrences says whether the guests are notified. */
  deleteRecMeeting: (token: string, id: Id, selectedDate: string, answerKind: AnswerKind, notify?: boolean) =>
    new Client({
      endpoint: `api/v2/meeting_events/${id}/recurring`,
      token,
      queryParams: { answer_kind: answerKind, selected_date: selectedDate },
      body: notify === undefined ? undefined : { notify },
    }).delete(),

  confirm: (token: string, accountId: Id, id: Id) => answerInvitation(token, accountId, id, true),
  decline: (token: string, accountId: Id, id: Id) => answerInvitation(token, accountId, id, false),

  answerRecEvent: (
    token: string,
    accountId: Id,
    id: Id,
    selectedDateTime: string,
    answerKind: RecurrencesInvitationAnswerKind,
  ) =>
    new Client({
      endpoint: `api/v2/accounts/${accountId}/recurrent_events/${id}`,
      token,
      queryParams: { answer_kind: answerKind, selected_datetime: selectedDateTime },
    }).patch(),

  // Attendees

  /** Pages count from 0; an empty one follows the last. */
  fetchAttendees: (token: string, id: Id, page: number, selectedDate?: string) =>
    new Client({
      endpoint: `api/v2/attendees/${id}`,
      token,
      queryParams: { page, selected_date: selectedDate },
    }).get(),

  /** Pages count from 1. */
  fetchAvailableAttendeesForEventOrConvocation: (
    token: string,
    query: string,
    perPage: number,
    page: number,
    convocation: boolean,
    excluded: ExcludedIds,
  ) =>
    new Client({
      endpoint: 'api/v2/event/attendees/search',
      token,
      queryParams: {
        per_page: perPage,
        page,
        query,
        convocation,
        excluded_accounts: excluded.accounts.join(),
        excluded_groups: excluded.groups.join(),
        excluded_lists: excluded.lists.join(),
      },
    }).get(),

  // Handing a meeting over

  fetchPossibleOwners: async (token: string, id: Id, query: string, perPage: number, page: number) => {
    const { body, headers } = await new Client({
      endpoint: `api/v2/meeting_events/${id}/possible_owners`,
      token,
      queryParams: { query, per_page: perPage, page },
      includeHeaders: true,
    }).get();
    return { total: headers.get('x-total-count'), body };
  },

  sendOwnershipTransfer: (
    token: string,
    toAccount: WithId,
    message: string,
    id: Id,
    keepOwnerAsAttendee: boolean,
    notifyOwner: boolean,
    notifyReceiver: boolean,
  ) =>
    new Client({
      endpoint: `api/v2/meeting_events/${id}/ownership_transfer`,
      token,
      queryParams: {
        keep_owner_as_attendee: keepOwnerAsAttendee,
        notify_receiver: notifyReceiver,
        notify_owner: notifyOwner,
      },
      keepFalseValues: true,
      body: { to_account_id: toAccount.id, message },
    }).post(),

  updateOwnershipTransfer: (
    token: string,
    id: Id,
    action: 'accept' | 'refuse' | 'cancel',
    notifyReceiver: boolean,
    selectedDate?: string,
  ) =>
    new Client({
      endpoint: `api/v2/meeting_events/${id}/ownership_transfer`,
      token,
      queryParams: { notify_receiver: notifyReceiver },
      body: { action, selected_date: selectedDate && moment(selectedDate).toISOString() },
    }).patch(),

  // Absences

  /** What speaks against the absence, in the groups where a part of the day is chosen. */
  validateAbsence: async (
    token: string,
    accountId: Id,
    start: Moment,
    end: Moment,
    groups: AbsenceRequest[],
    comment: string,
  ) => {
    const asked = groups.filter((group) => group.enabled && group.currentSlots.length > 0);
    const answer = await new Client({
      endpoint: 'api/v2.1/mass_absences/group_validation',
      token,
      body: absenceBody(accountId, start, end, asked, comment),
    }).post();
    // Without its list an answer doesn't say that nothing speaks against it.
    if (!Array.isArray(answer)) throw new Error('The absence was not checked');
    return parseList(answer, AbsenceValidation.parse);
  },

  addAbsence: (token: string, accountId: Id, start: Moment, end: Moment, groups: AbsenceRequest[], comment: string) => {
    const asked = groups.filter((group) => group.enabled);
    return new Client({
      endpoint: 'api/v2.1/mass_absences',
      token,
      queryParams: { force: 1 },
      body: absenceBody(accountId, start, end, asked, comment),
    }).post();
  },

  deleteAbsence: (token: string, { group, categoryId, restrictionKind, slots, startText }: Absence) =>
    new Client({
      endpoint: 'api/v2.1/mass_absences',
      token,
      body: {
        groups: [
          {
            group_id: group?.id,
            category_id: categoryId,
            restriction: restrictionKind,
            slots,
            date: startText && offsetText(moment.parseZone(startText)),
          },
        ],
      },
    }).delete(),
};

const answerInvitation = (token: string, accountId: Id, id: Id, answer: boolean): Promise<Json> =>
  new Client({ endpoint: `api/v2/accounts/${accountId}/events/${id}`, token, body: { answer } }).patch();
