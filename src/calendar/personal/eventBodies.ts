import type { Moment } from 'moment-timezone';
import { toDayString } from '../../i18n/dates';
import { Account } from '../../models/account';
import type { Assignable } from '../../models/assignableEvent';
import { Group } from '../../models/group';
import { List } from '../../models/list';
import type { MeetingState } from '../editing/meeting/meetingState';

// A time goes to the service in one of several forms; each request has its own.

/** "2026-03-10T08:00:00-04:00" */
export const offsetText = (time: Moment) =>
  time.clone().locale('en').format('YYYY-MM-DDTHH:mm:ssZ').replace('+00:00', 'Z');

/** "Tue Mar 10 2026 08:00:00 GMT-0400" */
export const longText = (time: Moment) => time.clone().locale('en').format('ddd MMM DD YYYY HH:mm:ss [GMT]ZZ');

/** The meeting as its form has it. Guests who are missing are no longer invited, missing attachments are detached. */
export function meetingBody(meeting: MeetingState, notify?: boolean) {
  const idsOf = (kind: typeof Account | typeof Group | typeof List) =>
    meeting.newGuests.filter((guest) => guest instanceof kind).map(({ id }) => id);
  return {
    allday: meeting.allDay,
    attendees: idsOf(Account),
    description: meeting.eventDescription,
    location: meeting.eventLocation,
    notifyOwner: meeting.notifyOwner,
    start: meeting.start.toISOString(),
    end: meeting.end.toISOString(),
    name: meeting.eventTitle,
    notify,
    attachment_ids: meeting.newAttachments.map(({ id }) => id),
    groupList: idsOf(Group),
    distributionList: idsOf(List),
  };
}

/** The chosen tasks by their group, each group with what the user writes to its planner. */
export function assembleAssignableGroupData(assignables: Assignable[], plannerComments: Record<string, string>) {
  const groupIds = [...new Set(assignables.map(({ groupId }) => groupId))].sort((a = 0, b = 0) => a - b);
  return groupIds.map((groupId) => ({
    id: `${groupId}`,
    requirements: assignables
      .filter((assignable) => assignable.groupId === groupId)
      .map((assignable) => ({
        id: assignable.id,
        allDay: assignable.isAllDay(),
        startTime: assignable.startTime?.toISOString(),
        endTime: assignable.endTime?.toISOString(),
        annotation: assignable.annotation,
        comment: assignable.comment,
      })),
    request_comment: plannerComments[`${groupId}`],
  }));
}

/** An absence that the user asks for, in one of their groups. */
export interface AbsenceRequest {
  id?: number;
  acronym?: string;
  enabled: boolean;
  absencesRestrictionEnabled: boolean;
  invalidChangeRequestBehavior?: 'prevent_request' | 'force_approval';
  restriction: string;
  currentCategory?: { id?: number };
  currentSlots: { mnemonic?: string }[];
}

export function absenceBody(
  accountId: number | undefined,
  start: Moment,
  end: Moment,
  groups: AbsenceRequest[],
  comment: string,
) {
  return {
    accountId,
    comment,
    dates: [{ startDate: toDayString(start), endDate: toDayString(end) }],
    groups: groups.map((group) => ({
      absencesRestrictionEnabled: group.absencesRestrictionEnabled,
      acronym: group.acronym,
      categoryId: group.currentCategory?.id,
      groupId: group.id,
      rangeLockedBehavior: group.invalidChangeRequestBehavior,
      restriction: group.restriction,
      slots: group.currentSlots.map(({ mnemonic }) => mnemonic),
    })),
  };
}
