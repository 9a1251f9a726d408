import type { ShortGroup } from './groups';
import type { Person } from './people';

export interface Badges {
  /** Conversations with unread messages, and unread secure messages. */
  messaging: { chat: { total: number }; communication: { total: number } };
}

type TradeStep = 'created' | 'to_accept' | 'to_approve' | 'to_process' | 'completed' | 'cancelled';

export type TradeNotificationKind =
  | `transfer_${TradeStep}`
  | `exchange_${TradeStep}`
  | 'marketplace_offer_created'
  | 'marketplace_exchange_proposition'
  | 'marketplace_cancelled'
  | 'marketplace_shortage_offer_created';

type MeetingStep = 'invite' | 'update' | 'cancel';

export type MeetingNotificationKind =
  | `${MeetingStep}_event`
  | `${MeetingStep}_recurring_event`
  | 'update_event_log'
  | 'update_recurring_event_log'
  | 'update_participant';

export type AbsenceNotificationKind = `absence_${TradeStep}`;

export type OwnershipNotificationKind = `meeting_ownership_${'pending' | 'accepted' | 'refused' | 'cancelled'}`;

/** A shift as a notification tells of it. Both ids are the shift's. */
export interface NotifiedTask {
  id: number;
  schedule_event_id: number;
  name: string;
  startTime: string;
  endTime: string;
  /** Without it the card tells of an added shift. */
  account?: Person;
  group: ShortGroup;
  splitted: boolean;
}

export interface TradeTopic {
  changeRequestId: number;
  /** The initiator's shift, held by `sourceAccount` and meant for `targetAccount`. */
  task?: NotifiedTask;
  tasks?: NotifiedTask[];
  sourceAccount?: Person;
  /** Without it the card tells of a removed shift. */
  targetAccount?: Person;
  splitted: boolean;
  /** Marks any entry as cancelled. */
  cancelledBy?: Person;
  isMarketPlace: boolean;
  offerKind?: 'exchange' | 'transfer' | 'either';
  /** Given in return. With an element here a "transfer_" kind is shown as an exchange. */
  exchanges: { task: NotifiedTask; splitted: boolean; fromAccount: Person; targetAccount: Person }[];
}

export interface MeetingTopic {
  id: number;
  meetingId: number;
  name: string;
  startTime: string;
  endTime: string;
  allDay: boolean;
  group?: ShortGroup;
  convocation: boolean;
  rrule: string;
  currentAnswer: 'yes' | 'no' | null;
}

interface AbsenceDates {
  startDate: string;
  endDate: string;
  allDay: boolean;
  slots: ('m' | 'a' | 'e' | 'n')[];
}

export interface AbsenceTopic {
  id: number;
  schedule_event_id: number;
  changeRequestId: number;
  account: Person;
  group: ShortGroup;
  startTime: string;
  endTime: string;
  absenceGroups: {
    category: { name: string };
    dateRanges: AbsenceDates[];
    restrictions: { dateRanges: AbsenceDates[] }[];
  }[];
}

export interface OwnershipTopic {
  ownershipTransferId: number;
  meetingId: number;
  name: string;
  description: string;
  startTime: string;
  endTime: string;
  rrule: string;
  convocation: boolean;
  accountFrom: Person;
  accountTo: Person;
  answer: 'accepted' | 'refused' | 'cancelled' | null;
  updatedAt: string;
}

/** Each family of kinds has a topic of its own. */
export type NotificationContent =
  | { kind: TradeNotificationKind; topic: TradeTopic }
  | { kind: MeetingNotificationKind; topic: MeetingTopic }
  | { kind: AbsenceNotificationKind; topic: AbsenceTopic }
  | { kind: OwnershipNotificationKind; topicType: 'OwnershipTransfer'; topic: OwnershipTopic };

export type NotificationEntry = NotificationContent & {
  id: number;
  initiatedAt: string;
  initiatedBy: Person;
  pending: boolean;
  /** An activity; otherwise an action is required. */
  log: boolean;
  read: boolean;
};

/** The content of a push message's one field, which is a JSON text. */
export interface PushNotification {
  /** A later message with the same id replaces the earlier one. */
  notification_id: number;
  title: string;
  body: string;
  is_chat_notification?: boolean;
  is_com_notification?: boolean;
  is_ot_notification?: boolean;
  /** The conversation, secure message or meeting that it is about. */
  target_id?: number;
  /** One for each sound, since a channel keeps the sound it was made with. */
  channel: string;
  sound: string;
  priority: 'high' | 'default' | 'low' | 'min' | 'none';
}
