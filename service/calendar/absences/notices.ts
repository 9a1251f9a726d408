/*
 * Tells people about the progress of an absence. While it is open, the group members who may edit
 * assignments are asked to act; once it is settled, whoever made the request hears the outcome.
 * Either way the earlier notices about the same absence are withdrawn first, so nobody keeps a
 * question that has been answered. The kind is read from the state of the absence, which callers
 * must therefore set beforehand.
 */
import { mayInGroup, shortGroup } from '../../contacts/groups';
import { person } from '../../contacts/people';
import type { AbsenceNotificationKind, AbsenceTopic } from '../../entities/notifications';
import { timeText } from '../../frame/time';
import { notify, withdrawNotices } from '../../notifications/notifications';
import type { Store, Viewer } from '../../store';
import type { AbsenceFacts } from './absences';
import { absenceHours, categoryName, isWholeDay } from './views';

/**
 * Ties all notices of one absence together. Sending and withdrawing must use the same text, or old
 * notices would not be found.
 */
const about = ({ id }: AbsenceFacts) => `absence ${id}`;

export function askPlanners(store: Store, absence: AbsenceFacts): void {
  // This has to come before the loop; afterwards it would take back the new questions as well.
  withdrawNotices(store, about(absence));
  const group = store.group(absence.groupId);
  const kind = absence.state === 'approval' ? 'absence_to_approve' : 'absence_to_process';
  for (const id of group.memberIds) {
    // The requester is not left out: a planner who asks for an absence is also asked to decide on
    // it.
    if (mayInGroup(group, id, 'edit_assignments')) tell(store, absence, id, absence.accountId, kind, false);
  }
}

/** The request has come to its end: whoever made it hears of that from others. */
export function tellOfAbsence(store: Store, absence: AbsenceFacts, decidedById: number): void {
  withdrawNotices(store, about(absence));
  // Whoever cancels their own request needs no message, but the open questions to the planners are
  // gone by now.
  if (decidedById === absence.accountId) return;
  const kind = absence.state === 'approved' ? 'absence_completed' : 'absence_cancelled';
  tell(store, absence, absence.accountId, decidedById, kind, true);
}

function tell(
  store: Store,
  absence: AbsenceFacts,
  accountId: number,
  initiatedById: number,
  kind: AbsenceNotificationKind,
  log: boolean,
): void {
  notify(store, {
    accountId,
    initiatedById,
    log,
    about: about(absence),
    content: (viewer) => ({ kind, topic: topic(viewer, absence) }),
  });
}

function topic(viewer: Viewer, absence: AbsenceFacts): AbsenceTopic {
  const { store } = viewer;
  // The range runs from the first entry of the days to the last, so it depends on their order. A
  // single day is both.
  const [first = '', last = first] = [absence.days[0], absence.days.at(-1)];
  const dateRanges = [
    {
      startDate: first,
      endDate: last,
      allDay: isWholeDay(absence),
      // "m", "a", "e", "n"
      slots: absence.slots.map((slot) => slot.charAt(0) as 'm' | 'a' | 'e' | 'n'),
    },
  ];
  // The absence and the request for it share one id, which is why the same number fills three
  // fields.
  return {
    id: absence.id,
    schedule_event_id: absence.id,
    changeRequestId: absence.id,
    account: person(viewer, store.account(absence.accountId)),
    group: shortGroup(viewer, store.group(absence.groupId)),
    startTime: timeText(absenceHours(absence, first).start),
    endTime: timeText(absenceHours(absence, last).end),
    absenceGroups: [{ category: { name: categoryName(store, absence) }, dateRanges, restrictions: [{ dateRanges }] }],
  };
}
