/*
 * Hands a meeting over to another owner in two steps. offerMeeting records a pending transfer on
 * the meeting, and answerTransfer removes it again when the receiver accepts or refuses or the
 * owner cancels; only acceptance changes the owner. The notices for both steps are filed under the
 * id of the transfer, so the open request can be withdrawn once it is settled.
 */
import { colleagueIds } from '../../contacts/groups';
import { type AccountFacts, person } from '../../contacts/people';
import type { OwnershipTopic } from '../../entities/notifications';
import { forbidden, invalid } from '../../frame/failure';
import { timeText } from '../../frame/time';
import { notify, withdrawNotices } from '../../notifications/notifications';
import type { Store } from '../../store';
import { everyOccurrence, type MeetingFacts, nextOccurrence, type Transfer } from './meetings';

/**
 * The answer to an offer of ownership, not the yes or no to an invitation.
 */
type Answer = NonNullable<OwnershipTopic['answer']>;

/** Members of the meeting's group or, when it has none, the owner's colleagues. */
export function possibleOwners(store: Store, meeting: MeetingFacts): AccountFacts[] {
  // The present owner is among these ids as a rule, hence the filter on the id below.
  const ids = meeting.groupId ? store.group(meeting.groupId).memberIds : colleagueIds(store, meeting.ownerId);
  return [...ids]
    .map((id) => store.account(id))
    .filter(({ id, products }) => id !== meeting.ownerId && products.includes('CALENDAR_CHANGE_OWNER'));
}

export function offerMeeting(
  store: Store,
  meeting: MeetingFacts,
  { notifiesReceiver, ...transfer }: Omit<Transfer, 'id'> & { notifiesReceiver: boolean },
): void {
  const isPossible = possibleOwners(store, meeting).some(({ id }) => id === transfer.receiverId);
  // A meeting has at most one transfer pending, and one with a billing code cannot be offered. The
  // receiver is checked against the same list that the owner chooses from.
  if (meeting.transfer || meeting.billingCode || !isPossible) throw invalid();
  // The id has to exist before anybody is told, because the notice is filed under it. Whether to
  // notify the receiver concerns this call alone and is not kept.
  meeting.transfer = { ...transfer, id: store.newId('calendar') };
  if (notifiesReceiver) tell(store, meeting, meeting.transfer, transfer.receiverId);
}

export function answerTransfer(
  store: Store,
  meeting: MeetingFacts,
  accountId: number,
  answer: Answer,
  notifiesReceiver: boolean,
): void {
  const { transfer, ownerId } = meeting;
  // Cancelling belongs to the owner, accepting and refusing to the receiver. With nothing pending,
  // everybody is refused.
  if (!transfer || accountId !== (answer === 'cancelled' ? ownerId : transfer.receiverId)) throw forbidden();
  withdrawNotices(store, about(transfer));
  meeting.transfer = undefined;
  if (answer === 'cancelled') {
    if (notifiesReceiver) tell(store, meeting, transfer, transfer.receiverId, answer);
    return;
  }
  // Must come before the owner changes: tell takes the meeting's owner as the sender, and
  // afterwards the new owner would appear on both sides.
  if (transfer.notifiesOwner) tell(store, meeting, transfer, ownerId, answer);
  if (answer === 'refused') return;
  meeting.ownerId = accountId;
  // Replaces whatever the new owner had answered before with one yes for every occurrence.
  meeting.guests.set(accountId, [{ answer: 'yes', ...everyOccurrence }]);
  if (!transfer.keepsOwner) meeting.guests.delete(ownerId);
}

const about = ({ id }: Transfer) => `transfer of a meeting ${id}`;

/** Without an answer the receiver is asked for one. */
function tell(store: Store, meeting: MeetingFacts, transfer: Transfer, accountId: number, answer?: Answer): void {
  // Fixed here because the content below is a function: run after the handover, it would otherwise
  // find the new owner. The name, description and rule are read only when it runs.
  const senderId = meeting.ownerId;
  const { start, end } = nextOccurrence(store, meeting);
  const updatedAt = timeText(store.clock.now());
  notify(store, {
    accountId,
    initiatedById: accountId === senderId ? transfer.receiverId : senderId,
    log: answer !== undefined,
    about: about(transfer),
    content: (viewer) => ({
      kind: `meeting_ownership_${answer ?? 'pending'}`,
      topicType: 'OwnershipTransfer',
      topic: {
        ownershipTransferId: transfer.id,
        meetingId: meeting.id,
        name: meeting.name,
        description: meeting.description,
        startTime: timeText(start),
        endTime: timeText(end),
        rrule: meeting.rule,
        convocation: meeting.convocation,
        accountFrom: person(viewer, store.account(senderId)),
        accountTo: person(viewer, store.account(transfer.receiverId)),
        answer: answer ?? null,
        updatedAt,
      },
    }),
  });
}
