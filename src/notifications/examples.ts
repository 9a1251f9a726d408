/*
 * Supplies the entries that the notification tests share. The topics build on one another: an
 * exchange and a mass transfer are variations of one trade, a convocation and a handover of one
 * meeting. The function parse puts a topic into a fixed envelope and sends it through
 * Notification.parse, so tests see kinds and people as the real parsing leaves them.
 */
import type {
  AbsenceTopic,
  MeetingTopic,
  NotificationContent,
  NotificationEntry,
  NotifiedTask,
  OwnershipTopic,
  TradeTopic,
} from '../../service/entities/notifications';
import { anaJson, benJson, emergencyJson, meetingJson } from '../models/examples';
import { clinicJson, nightJson, wardJson } from '../models/trades/examples';
import { Notification } from './notification';

// Entries as the service sends them. Ana has a night shift, Ben the ward; Ben's meeting is on Tuesdays.

export function parse(content: NotificationContent | { kind?: undefined; topic?: undefined }, log = false) {
  // An entry is either pending or a log, so one argument sets both.
  const entry: Omit<NotificationEntry, 'kind' | 'topic'> = {
    id: 1,
    initiatedAt: '2026-12-21T13:00:00Z',
    initiatedBy: anaJson,
    pending: !log,
    log,
    read: false,
  };
  return Notification.parse({ ...entry, ...content });
}

export const night: NotifiedTask = { ...nightJson, schedule_event_id: nightJson.id };
export const ward: NotifiedTask = { ...wardJson, schedule_event_id: wardJson.id };
const clinic: NotifiedTask = { ...clinicJson, schedule_event_id: clinicJson.id };

export const trade: TradeTopic = {
  changeRequestId: 81,
  task: night,
  sourceAccount: anaJson,
  targetAccount: benJson,
  splitted: true,
  isMarketPlace: false,
  exchanges: [],
};
/**
 * The shift in return makes kindOf rename the kind: transfer_to_accept is parsed as
 * exchange_to_accept. Kinds that begin with marketplace_ keep their name.
 */
export const exchange: TradeTopic = {
  ...trade,
  exchanges: [{ task: ward, splitted: false, fromAccount: benJson, targetAccount: anaJson }],
};
/**
 * The single task is cleared, as a topic has one or the other; parsing looks at tasks first.
 */
export const massTransfer: TradeTopic = { ...trade, task: undefined, tasks: [night, clinic] };

export const meeting: MeetingTopic = { ...meetingJson, meetingId: meetingJson.id, currentAnswer: null };
export const convocation: MeetingTopic = { ...meeting, convocation: true };
export const handover: OwnershipTopic = {
  ...meeting,
  ownershipTransferId: 5,
  description: '',
  accountFrom: anaJson,
  accountTo: benJson,
  answer: null,
  updatedAt: '2026-12-21T13:00:00Z',
};

/**
 * Without slots the range covers whole days: allDay is true and slots is empty. With 'm' and 'a'
 * it is false.
 */
const days = (startDate: string, endDate: string, ...slots: ('m' | 'a')[]) => ({
  startDate,
  endDate,
  allDay: !slots.length,
  slots,
});
/**
 * The end time is the midnight after the last day of the last range, while endDate includes that
 * day.
 */
export const absence: AbsenceTopic = {
  id: 901,
  schedule_event_id: 901,
  changeRequestId: 901,
  account: benJson,
  group: emergencyJson,
  startTime: '2026-12-21T08:00:00-05:00',
  endTime: '2026-12-27T00:00:00-05:00',
  absenceGroups: [
    {
      category: { name: 'Holiday' },
      dateRanges: [days('2026-12-21', '2026-12-21', 'm', 'a'), days('2026-12-24', '2026-12-26')],
      restrictions: [],
    },
  ],
};
