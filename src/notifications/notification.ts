import moment, { type Moment } from 'moment-timezone';
import { Account } from '../models/account';
import { type Json, parseList, parseTime, recordOf } from '../models/record';
import { sharedTime } from '../models/sharedTime';
import { Task } from '../models/task';
import { Schedule } from '../models/trades/schedule';
import { type NotificationKind, type NotificationType, notificationKinds } from './notificationKinds';

interface NotificationFields {
  id?: number;
  initiatedAt?: Moment;
  initiatedBy?: Account;
  /** An entry without one, or of a kind that isn't known here, counts but can't be shown. */
  kind?: NotificationKind;
  pending?: boolean;
  cancelledBy?: Account;
  changeRequestId?: number;
  isMarketPlace: boolean;
  /** What the entry is about, unless it has `tasks`. */
  task?: Task;
  /** The shifts of a mass transfer. */
  tasks?: Task[];
  offerKind?: 'exchange' | 'transfer' | 'either';
  /** The shifts given in return. */
  exchanges: Task[];
  /** Something that happened; otherwise the user is asked for something. */
  log: boolean;
  read: boolean;
  topicType?: string;
  /** What a guest answered. */
  currentAnswer?: 'yes' | 'no';
  /** The user has answered it, perhaps on another screen: it goes with the next load. */
  isAnswered: boolean;
}

/** One entry of the notification centre. */
export class Notification extends recordOf<NotificationFields>({
  id: undefined,
  initiatedAt: undefined,
  initiatedBy: undefined,
  kind: undefined,
  pending: undefined,
  cancelledBy: undefined,
  changeRequestId: undefined,
  isMarketPlace: false,
  task: undefined,
  tasks: undefined,
  offerKind: undefined,
  exchanges: [],
  log: false,
  read: false,
  topicType: undefined,
  currentAnswer: undefined,
  isAnswered: false,
}) {
  isSame(other?: Notification) {
    return !!other && other.id === this.id;
  }

  hasType(type: NotificationType) {
    return this.hasKind(...notificationKinds[type]);
  }

  private hasKind(...kinds: NotificationKind[]) {
    return !!this.kind && kinds.includes(this.kind);
  }

  // What it is about

  isAnExchange() {
    return this.hasType('exchange');
  }

  isATransfer() {
    return this.hasType('transfer');
  }

  isAMarketplace() {
    return this.hasType('marketplace');
  }

  isAShortage() {
    return this.hasType('shortage');
  }

  isAChangeRequestNotification() {
    return this.isAnExchange() || this.isATransfer() || this.isAMarketplace();
  }

  isAMeeting() {
    return this.hasType('meeting');
  }

  isAOwnershipTransfer() {
    return this.hasType('ownership');
  }

  isAnAbsence() {
    return this.hasType('absence');
  }

  // How far it has come

  /** The handing over of meetings is there only for those who have it. */
  canBeShown(hasTransfers: boolean) {
    return !!this.kind && this.getTasks().length > 0 && (hasTransfers || !this.isAOwnershipTransfer());
  }

  /** The user may still answer it, or look at what became of the meeting that was to be theirs. */
  isActionRequired() {
    return !this.log && (this.hasEndedTransfer() || !(this.isCancelled() || this.isCompleted()));
  }

  /** There is nothing left to do about it but to put it away. */
  canBeDiscarded() {
    return this.log || this.hasEndedTransfer() || this.isCancelled() || this.isCompleted();
  }

  private hasEndedTransfer() {
    return this.isAOwnershipTransfer() && !this.isOwnershipPending();
  }

  isCompleted() {
    return this.hasKind('exchange_completed', 'transfer_completed', 'absence_completed');
  }

  isCancelled() {
    return (
      !!this.cancelledBy ||
      this.isACancelledMeeting() ||
      this.hasKind(
        'exchange_cancelled',
        'transfer_cancelled',
        'marketplace_cancelled',
        'meeting_ownership_cancelled',
        'absence_cancelled',
      )
    );
  }

  isOwnershipCompleted() {
    return this.hasKind('meeting_ownership_accepted', 'meeting_ownership_refused');
  }

  isOwnershipPending() {
    return this.hasKind('meeting_ownership_pending') && this.task?.answer !== 'cancelled';
  }

  // A certain step

  isATransferToAccept() {
    return this.hasKind('transfer_to_accept');
  }

  isATransferToApprove() {
    return this.hasKind('transfer_to_approve');
  }

  isATransferToProcess() {
    return this.hasKind('transfer_to_process');
  }

  isAnExchangeWithoutProposition() {
    return this.hasKind('exchange_created');
  }

  isAnExchangeToAccept() {
    return this.hasKind('exchange_to_accept');
  }

  isAnExchangeToApprove() {
    return this.hasKind('exchange_to_approve');
  }

  isAnExchangeToProcess() {
    return this.hasKind('exchange_to_process');
  }

  isATradeToApproveOrProcess() {
    return this.hasKind('exchange_to_approve', 'exchange_to_process', 'transfer_to_approve', 'transfer_to_process');
  }

  isAnAbsenceToApprove() {
    return this.hasKind('absence_to_approve');
  }

  isAnAbsenceToProcess() {
    return this.hasKind('absence_to_process');
  }

  isAMarketplaceOffer() {
    return this.hasKind('marketplace_offer_created');
  }

  isAMarketplaceExchangeProposition() {
    return this.hasKind('marketplace_exchange_proposition');
  }

  isAMeetingInvite() {
    return this.hasKind('invite_event', 'invite_recurring_event');
  }

  isAnUpdatedActionRequired() {
    return this.hasKind('update_event', 'update_recurring_event');
  }

  isAnUpdatedActivity() {
    return this.hasKind('update_event_log', 'update_recurring_event_log', 'update_participant');
  }

  isACancelledMeeting() {
    return this.hasKind('cancel_event', 'cancel_recurring_event');
  }

  isARecurringEvent() {
    return this.hasKind(
      'invite_recurring_event',
      'update_recurring_event',
      'update_recurring_event_log',
      'cancel_recurring_event',
    );
  }

  isAnEventResponse() {
    return this.hasKind('update_participant');
  }

  // What it holds

  hasExchanges() {
    return this.exchanges.length > 0;
  }

  isAnActivityNotification() {
    return this.log;
  }

  isAMultiTransferNotification() {
    return !!this.tasks;
  }

  isAConvocation() {
    return !!this.task?.convocation;
  }

  /** A shift that nobody held is given to somebody. */
  isAShiftAdditionNotification() {
    return this.isATransfer() && !!this.task && !this.task.account;
  }

  /** A shift is taken from its holder and given to nobody. */
  isAShiftRemovalNotification() {
    return this.isATransfer() && !this.getTargetAccount();
  }

  getTasks() {
    return this.tasks ?? (this.task ? [this.task] : []);
  }

  /** The shift of a trade, by which it is opened; of a mass transfer, the first one. */
  getShift() {
    return this.tasks ? Schedule.fromTasks(this.tasks) : this.task && Schedule.fromTask(this.task);
  }

  getTargetAccount() {
    return this.firstTask()?.targetAccount;
  }

  getSourceAccount() {
    return this.firstTask()?.sourceAccount;
  }

  getTaskAccount() {
    return this.firstTask()?.account;
  }

  hasAccountAsExchangeRecipient(account?: Account) {
    return Account.areEquals(account, this.getTargetAccount());
  }

  private firstTask() {
    return this.getTasks()[0];
  }

  static parse(json: Json) {
    const topic = json.topic ?? {};
    return new Notification({
      id: json.id,
      initiatedAt: parseTime(json.initiatedAt) ?? sharedTime(moment()),
      initiatedBy: json.initiatedBy ? Account.parse(json.initiatedBy) : undefined,
      kind: kindOf(json.kind, topic),
      pending: json.pending,
      cancelledBy: topic.cancelledBy ? Account.parse(topic.cancelledBy) : undefined,
      changeRequestId: topic.changeRequestId,
      isMarketPlace: topic.isMarketPlace || false,
      ...(json.topic && parseTasks(topic)),
      offerKind: topic.offerKind,
      exchanges: Task.parseExchanges(topic.exchanges),
      log: json.log || false,
      read: json.read || false,
      topicType: json.topicType,
      currentAnswer: topic.currentAnswer || undefined,
    });
  }
}

/** A trade names its shifts and people side by side; any other topic is itself the task. */
function parseTasks(topic: Json): { task?: Task; tasks?: Task[] } {
  const { task, tasks, targetAccount, sourceAccount, splitted } = topic;
  if (tasks) return { tasks: parseList(tasks, (row) => Task.parse({ ...row, targetAccount, sourceAccount })) };
  return { task: Task.parse(task ? { ...task, targetAccount, sourceAccount, splitted } : topic) };
}

const knownKinds: readonly string[] = Object.values(notificationKinds).flat();

/** The service names an exchange like a transfer, but for the shifts given in return. */
function kindOf(sent: string | undefined, topic: Json) {
  const isExchange = topic.exchanges?.length && !sent?.startsWith('marketplace_');
  const kind = isExchange ? sent?.replace(/^[^_]+/, 'exchange') : sent;
  return kind && knownKinds.includes(kind) ? (kind as NotificationKind) : undefined;
}
