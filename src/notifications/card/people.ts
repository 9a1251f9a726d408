import type { Account } from '../../models/account';
import type { Notification } from '../notification';

/** What somebody has to do with it, by the name of its text. */
export type Part =
  | 'invitedBy'
  | 'addBy'
  | 'modifiedBy'
  | 'modifiedByFeminine'
  | 'acceptedBy'
  | 'declinedBy'
  | 'requestedBy'
  | 'assignedTo'
  | 'transferredTo'
  | 'completedBy'
  | 'updatedBy'
  | 'cancelledBy'
  | 'accepted'
  | 'refused';

type Line = [part: Part, account?: Account];

const named = (lines: (Line | false)[]) =>
  lines.flatMap((line) => {
    const [part, account] = line || [];
    return part && account ? [{ part, account }] : [];
  });

/** Who did what to a meeting, or asked for it. A guest's answer is told by the entry, not by the meeting. */
function partInMeeting(notification: Notification): Part {
  const isConvocation = notification.isAConvocation();
  if (notification.isAnEventResponse() && notification.currentAnswer)
    return notification.currentAnswer === 'yes' ? 'acceptedBy' : 'declinedBy';
  if (notification.isAnUpdatedActionRequired() || notification.isAnUpdatedActivity())
    return isConvocation ? 'modifiedByFeminine' : 'modifiedBy';
  return isConvocation ? 'addBy' : 'invitedBy';
}

/** The people below what it is about. */
export function getHistory(notification: Notification) {
  const { initiatedBy } = notification;
  const [holder, source, target] = [
    notification.getTaskAccount(),
    notification.getSourceAccount(),
    notification.getTargetAccount(),
  ];
  if (notification.isCancelled()) return [];
  if (notification.isAOwnershipTransfer()) {
    const isAccepted = notification.kind === 'meeting_ownership_accepted';
    return named([
      ['requestedBy', source],
      notification.isOwnershipCompleted() && [isAccepted ? 'accepted' : 'refused', target],
    ]);
  }
  const meeting: Line | false = notification.isAMeeting() && [partInMeeting(notification), initiatedBy ?? holder];
  if (!notification.isActionRequired())
    return named([meeting, !notification.isAnEventResponse() && ['requestedBy', holder ?? initiatedBy]]);
  const isDecided = notification.isATransferToApprove() || notification.isATransferToProcess();
  return named([
    meeting,
    notification.isAnAbsence() && ['requestedBy', holder],
    notification.isAChangeRequestNotification() && ['assignedTo', holder ?? target],
    isDecided && !!holder && ['transferredTo', target],
  ]);
}

/** Who has ended it, at the foot of the card. */
export function getConclusion(notification: Notification) {
  const { initiatedBy } = notification;
  if (notification.isActionRequired() || notification.isAMarketplaceOffer()) return [];
  return named([
    notification.isCompleted() && ['completedBy', initiatedBy],
    notification.isAnUpdatedActionRequired() && ['updatedBy', initiatedBy],
    notification.isACancelledMeeting() && ['cancelledBy', initiatedBy],
  ]);
}
