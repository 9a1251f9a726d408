/*
 * Builds the description of a meeting that is sent to a client, for one occurrence and one viewer.
 * The times and answers belong to the occurrence passed in, the other details to the meeting as a
 * whole. Details of a pending transfer are added only for its two parties.
 */
import { shortGroup } from '../../contacts/groups';
import { fullName } from '../../contacts/people';
import type { Meeting } from '../../entities/calendar';
import { attachment, storedFile } from '../../files/files';
import { type Span, timeText } from '../../frame/time';
import type { Viewer } from '../../store';
import { answerOf, type MeetingFacts } from './meetings';

/** One occurrence, as one guest sees it. */
export function meetingView(viewer: Viewer, meeting: MeetingFacts, { start, end }: Span): Meeting {
  const { store, me } = viewer;
  // Answers can differ between occurrences, so each guest's is looked up for this start.
  const answers = [...meeting.guests.keys()].map((accountId) => answerOf(meeting, accountId, start));
  const named = (accountId: number) => ({ id: accountId, fullName: fullName(store.account(accountId)) });
  const { transfer } = meeting;
  // Nobody but these two hears that it is being handed over.
  const isConcerned = transfer && [meeting.ownerId, transfer.receiverId].includes(me.id);
  // The counts come in a fixed order and include zeros: two who accept and one who is silent give
  // 2, 0 and 1. Group, billing code and transfer details are spread in, so their fields are absent
  // rather than empty when there is nothing to show. Without a transfer isConcerned is undefined,
  // which the flag turns into false.
  return {
    id: meeting.id,
    name: meeting.name,
    description: meeting.description,
    location: meeting.location,
    startTime: timeText(start),
    endTime: timeText(end),
    allDay: meeting.allDay,
    convocation: meeting.convocation,
    ...(meeting.groupId && { group: shortGroup(viewer, store.group(meeting.groupId)) }),
    ownerAccountId: meeting.ownerId,
    notifyOwner: meeting.notifyOwner,
    answer: answerOf(meeting, me.id, start),
    countPerAnswers: (['yes', 'no', 'unanswered'] as const).map((answer) => ({
      answer,
      count: answers.filter((given) => given === answer).length,
    })),
    isRecurrent: meeting.rule !== '',
    rrule: meeting.rule,
    attachments: meeting.fileIds.map((id) => attachment(store, storedFile(store, id))),
    ...(meeting.billingCode && { meetingBillingCode: meeting.billingCode }),
    pendingOwnershipTransfer: isConcerned ?? false,
    ...(isConcerned && {
      ownershipTransferMessage: transfer.message,
      ownershipTransferSender: named(meeting.ownerId),
      ownershipTransferReceiver: named(transfer.receiverId),
    }),
  };
}
