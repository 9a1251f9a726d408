/*
 * Gathers what one person's calendar shows within a span: absences, meetings, shifts on offer,
 * pending assignments and the shifts held or hoped for. Each kind is fetched for the viewer,
 * narrowed to the group and the span, put in order and turned into its view. Nothing is changed on
 * the way.
 */
import type { CalendarEvents } from '../entities/calendar';
import { overlap, type Span } from '../frame/time';
import type { Store, Viewer } from '../store';
import { absencesOf } from './absences/absences';
import { absenceHours, absenceView } from './absences/views';
import { meetingsOf, occurrences } from './meetings/meetings';
import { meetingView } from './meetings/views';
import { byStart, groupOf, type ShiftFacts, shiftOf, shiftsHeldBy } from './shifts/shifts';
import { allOpenTrades, hasType, marketOffers, offeredShifts, partiesOf, type TradeFacts } from './shifts/trades';
import { pendingAssignment, shiftPreviews } from './shifts/views';

/** Every item of somebody's calendar that touches the span, of one group or of all. */
export function calendarEvents(viewer: Viewer, span: Span, groupId?: number): CalendarEvents {
  const { store, me } = viewer;
  // Without a group id every group passes. A shift's group is found through the store, whereas
  // absences and meetings carry theirs.
  const isWanted = (shift: ShiftFacts) =>
    overlap(shift, span) && (groupId === undefined || groupOf(store, shift).id === groupId);
  const pending = allOpenTrades(store).filter((trade) => isAssignment(trade) && trade.receiverId === me.id);
  // Absences are split into days and meetings into occurrences before sorting, so one absence of
  // three days can give three entries. Equal days or starts are ordered by id, which keeps the
  // result stable between requests. A meeting without a group drops out as soon as a group is
  // asked for.
  return {
    absences: absencesOf(store, me.id)
      .filter((absence) => groupId === undefined || absence.groupId === groupId)
      .flatMap((absence) => absence.days.map((day) => ({ absence, day })))
      .filter(({ absence, day }) => overlap(absenceHours(absence, day), span))
      .sort((a, b) => a.day.localeCompare(b.day) || a.absence.id - b.absence.id)
      .map(({ absence, day }) => absenceView(viewer, absence, day)),
    meetings: meetingsOf(store, me.id)
      .filter((meeting) => groupId === undefined || meeting.groupId === groupId)
      .flatMap((meeting) => occurrences(store, meeting, span).map((occurrence) => ({ meeting, occurrence })))
      .sort((a, b) => a.occurrence.start - b.occurrence.start || a.meeting.id - b.meeting.id)
      .map(({ meeting, occurrence }) => meetingView(viewer, meeting, occurrence)),
    marketplace: shiftPreviews(
      viewer,
      distinct(marketOffers(store, me.id).flatMap((trade) => offeredShifts(store, trade))).filter(isWanted),
    ),
    pendingAssignments: pending.flatMap((trade) =>
      offeredShifts(store, trade)
        .filter(isWanted)
        .map((shift) => pendingAssignment(viewer, trade, shift)),
    ),
    schedules: shiftPreviews(
      viewer,
      distinct([...shiftsHeldBy(store, me.id), ...shiftsWantedWith(store, me.id)]).filter(isWanted),
    ),
  };
}

/**
 * The set compares objects, not ids, so a shift is dropped only when the very same object comes
 * twice. Sorting works on the new array and leaves the lists passed in untouched.
 */
const distinct = (shifts: ShiftFacts[]) => [...new Set(shifts)].sort(byStart);

/** A task that nobody held goes to somebody: it is theirs when an administrator has agreed. */
const isAssignment = (trade: TradeFacts) => hasType(trade, 'assign') && trade.state !== 'marketplace_proposal';

/** Colleagues' shifts that are to come to the account, or that it could get for one of its own. */
function shiftsWantedWith(store: Store, accountId: number): ShiftFacts[] {
  // Assignments are left out because they have a list of their own. An offer still open on the
  // marketplace counts only for its initiator; once it has left that state, it counts for each of
  // its parties. Both the offered shifts and those proposed in return are taken, so a shift the
  // account holds itself can turn up here and is merged by distinct.
  return allOpenTrades(store)
    .filter(
      (trade) =>
        partiesOf(trade).has(accountId) &&
        !hasType(trade, 'assign') &&
        (trade.state !== 'marketplace_proposal' || trade.initiatorId === accountId),
    )
    .flatMap(({ shiftIds, propositions }) => [...shiftIds, ...propositions.map(({ shiftId }) => shiftId)])
    .map((id) => shiftOf(store, id));
}
