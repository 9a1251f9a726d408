/*
 * Decides the title, icon, answers and tap target of a card by walking ordered tables of
 * conditions and results. The first row that holds wins, so a special case must stand above the
 * general one that would also match it. The four exported functions differ in what happens around
 * the table: titles fall back to the kind, icons are filtered beforehand, answers fall back to an
 * empty list, and the tap target also depends on who is looking. Nothing here changes the
 * notification or keeps state between calls.
 */
import { type TextKey, t } from '../../i18n';
import type { DrawnIconName } from '../../main/components/icons/Icon';
import { Colors, Metrics } from '../../main/theme';
import { Account } from '../../models/account';
import type { Notification } from '../notification';
import type { NotificationKind } from '../notificationKinds';

// What a card says and offers, each decided by the first row of a table that holds.

type Table<Result> = readonly (readonly [
  holds: (notification: Notification) => boolean,
  result: (notification: Notification) => Result,
])[];

/**
 * The search stops at the first match, and just that row's result function runs, so a result may
 * rely on its own condition. Undefined can mean that no row held or that the row which held yields
 * nothing; callers can't tell the two apart.
 */
const decide = <Result>(table: Table<Result>, notification: Notification) =>
  table.find(([holds]) => holds(notification))?.[1](notification);

/**
 * Belongs in the last row of a table, since no row below it could be reached.
 */
const always = () => true;

// Title

type NameOf<Key> = Key extends `notification.titles.${infer Name}` ? Name : never;
/**
 * Strips the prefix from the translation keys:
 * notification.titles.shiftAddition.transfer_completed becomes shiftAddition.transfer_completed.
 * Other keys turn into never and drop out of the union, so a table row that names a title without
 * a translation doesn't compile.
 */
type Title = NameOf<TextKey>;

/** A rule decides their titles. Every other kind has one by its own name. */
type TitledByRule = NotificationKind<'shortage' | 'ownership'> | 'update_event_log' | 'update_participant';
/**
 * A cast for the compiler; the kind passes through unchanged. It holds because the kinds it
 * excludes have been caught by a row of the titles before the fallback is reached.
 */
const ofKind = ({ kind }: Notification) => kind as Exclude<NotificationKind, TitledByRule>;
const ofTransfer = ({ kind }: Notification) => kind as NotificationKind<'transfer'>;

/**
 * Mass transfers come before the removal row, which would also match one without a target account.
 * Guest answers come before isAnUpdatedActivity, which includes their kind and so catches a
 * response without an answer. Ownership comes before convocation, because the meeting handed over
 * may be one. A pending kind whose task says 'cancelled' must meet its own row before the general
 * one, or it would still be titled as pending.
 */
const titles: Table<Title> = [
  [(it) => it.isAShortage(), () => 'marketplace_shortage'],
  [(it) => it.isAMarketplaceExchangeProposition() && it.isCancelled(), () => 'marketplace_cancelled'],
  [(it) => it.isAMultiTransferNotification() && it.isATransferToAccept(), () => 'multiTransfer.transfer_to_accept'],
  [(it) => it.isAMultiTransferNotification(), ofKind],
  [(it) => it.isAShiftAdditionNotification(), (it) => `shiftAddition.${ofTransfer(it)}`],
  [(it) => it.isAShiftRemovalNotification(), (it) => `shiftRemoval.${ofTransfer(it)}`],
  [(it) => it.isAnEventResponse() && it.currentAnswer === 'yes', () => 'invitationAccepted'],
  [(it) => it.isAnEventResponse() && it.currentAnswer === 'no', () => 'invitationDeclined'],
  [(it) => it.isAnUpdatedActivity(), () => 'eventModified'],
  [
    (it) => it.isAOwnershipTransfer() && it.task?.answer === 'cancelled',
    () => 'ownershipTransfer.meeting_ownership_cancelled',
  ],
  [(it) => it.isAOwnershipTransfer(), ({ kind }) => `ownershipTransfer.${kind as NotificationKind<'ownership'>}`],
  [(it) => it.isAConvocation() && it.isCancelled(), () => 'convocation_cancelled'],
  [(it) => it.isAConvocation() && it.isAnUpdatedActionRequired(), () => 'convocation_updated'],
  [(it) => it.isAConvocation(), () => 'convocation'],
];

/**
 * An absence_to_approve meets no row, so its key becomes notification.titles.absence_to_approve.
 */
export const getNotificationTitle = (notification: Notification) =>
  t(`notification.titles.${decide(titles, notification) ?? ofKind(notification)}`);

// Icon

interface TitleIcon {
  name: DrawnIconName;
  color: string;
  size: number;
}

const { tiny, small } = Metrics.icons;
const done: TitleIcon = { name: 'check', color: Colors.brightGreen, size: tiny };
const refused: TitleIcon = { name: 'deactivate', color: Colors.brightRed, size: small };

/**
 * Cancellation is tested first, so a cancelled convocation gets the red icon rather than its own.
 * The row yielding undefined keeps a transfer that still waits from reaching the general icon at
 * the end. The tests for a guest's answer matter for convocations alone, as hasIcon holds back the
 * others.
 */
const icons: Table<TitleIcon | undefined> = [
  [(it) => it.isCancelled() || (it.isAnEventResponse() && it.currentAnswer === 'no'), () => refused],
  [(it) => it.isCompleted() || (it.isAnEventResponse() && it.currentAnswer === 'yes'), () => done],
  [
    (it) => it.isAConvocation() && !it.isAOwnershipTransfer(),
    () => ({ name: 'error', color: Colors.blackNight, size: small }),
  ],
  [(it) => it.kind === 'meeting_ownership_accepted', () => done],
  [(it) => it.kind === 'meeting_ownership_refused', () => ({ ...refused, size: tiny })],
  [(it) => it.isAOwnershipTransfer(), () => undefined],
  [(it) => it.isAMarketplaceOffer(), () => ({ name: 'marketplace', color: Colors.royalBlue, size: small })],
  [always, () => ({ name: 'error_full', color: Colors.sunnyDay, size: small })],
];

/** The title of an open action says enough by itself, unless it can't be refused. */
const hasIcon = (notification: Notification) =>
  (!notification.isActionRequired() && !notification.isAnUpdatedActivity()) ||
  (notification.isAConvocation() && !notification.isAOwnershipTransfer());

export const retrieveNotificationIcon = (notification: Notification) =>
  hasIcon(notification) ? decide(icons, notification) : undefined;

// Answers

export type Answer = 'propose' | 'confirm' | 'approve' | 'process' | 'decline' | 'acknowledge' | 'take';

const isRequest = ({ changeRequestId }: Notification) => !!changeRequestId;

/**
 * The first row ends activities and whatever is cancelled or completed, except an ownership
 * transfer that has ended, which goes on down the table. A pending transfer precedes the
 * convocation row so that it can be declined even if the meeting is a convocation. Rows for trades
 * and absences need a request number; invitations and changed meetings do without.
 */
const answers: Table<Answer[]> = [
  [(it) => !it.isActionRequired(), () => []],
  [(it) => it.isOwnershipPending(), () => ['confirm', 'decline']],
  [(it) => it.isAConvocation(), () => ['acknowledge']],
  [(it) => isRequest(it) && it.isAShortage(), () => ['take']],
  [
    (it) =>
      isRequest(it) &&
      (it.isAnExchangeToAccept() || it.isATransferToAccept() || it.isAMarketplaceExchangeProposition()),
    () => ['confirm', 'decline'],
  ],
  [
    (it) => isRequest(it) && (it.isAnExchangeToApprove() || it.isATransferToApprove() || it.isAnAbsenceToApprove()),
    () => ['approve', 'decline'],
  ],
  [
    (it) => isRequest(it) && (it.isAnExchangeToProcess() || it.isATransferToProcess() || it.isAnAbsenceToProcess()),
    () => ['process', 'decline'],
  ],
  [(it) => isRequest(it) && it.isAnExchangeWithoutProposition(), () => ['propose', 'decline']],
  [(it) => it.isAMeetingInvite() || it.isAnUpdatedActionRequired(), () => ['confirm', 'decline']],
  [always, () => []],
];

/**
 * The last row of the table holds for everything, so the empty list here satisfies the compiler.
 */
export const getAnswers = (notification: Notification) => decide(answers, notification) ?? [];

// Tap

type Detail = 'shift' | 'meeting' | 'eventDetail';

/**
 * Built anew for each call because the last row depends on the viewer. The second row must precede
 * the one for change requests, which would otherwise open a transfer_to_approve as a shift. A
 * shortage is no change request by that test and matches no row, so a tap on it opens nothing.
 */
const details = (me?: Account): Table<Detail | undefined> => [
  [(it) => it.isAMarketplaceOffer(), () => 'shift'],
  [(it) => !it.isActionRequired() || it.isAnAbsenceToApprove() || it.isATradeToApproveOrProcess(), () => undefined],
  [(it) => it.isAChangeRequestNotification(), () => 'shift'],
  [(it) => it.isAMeeting() || it.isAOwnershipTransfer(), () => 'meeting'],
  // It is shown from the user's own calendar, which has nobody else's.
  [(it) => it.isAnAbsence() && Account.areEquals(it.getTaskAccount(), me), () => 'eventDetail'],
];

/** The screen that shows more of it, if there is one. */
export const getDetail = (notification: Notification, me?: Account) => decide(details(me), notification);
