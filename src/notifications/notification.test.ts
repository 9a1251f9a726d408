import type {
  MeetingTopic,
  NotificationContent,
  NotificationEntry,
  NotifiedTask,
  OwnershipTopic,
  TradeTopic,
} from '../../service/entities/notifications';
import { ana, anaJson, ben, benJson, meetingJson } from '../models/examples';
import { nightJson, wardJson } from '../models/trades/examples';
import { Notification } from './notification';

function parse(content: NotificationContent | { kind?: undefined; topic?: undefined }) {
  const entry: Omit<NotificationEntry, 'kind' | 'topic'> = {
    id: 1,
    initiatedAt: '2026-12-21T13:00:00Z',
    initiatedBy: anaJson,
    pending: false,
    log: false,
    read: false,
  };
  return Notification.parse({ ...entry, ...content });
}

const night: NotifiedTask = { ...nightJson, schedule_event_id: nightJson.id };
const ward: NotifiedTask = { ...wardJson, schedule_event_id: wardJson.id };

const trade: TradeTopic = {
  changeRequestId: 81,
  task: night,
  sourceAccount: anaJson,
  targetAccount: benJson,
  splitted: true,
  isMarketPlace: false,
  exchanges: [],
};
const inReturn = [{ task: ward, splitted: false, fromAccount: benJson, targetAccount: anaJson }];

const meeting: MeetingTopic = { ...meetingJson, meetingId: meetingJson.id, currentAnswer: null };
const handover: OwnershipTopic = {
  ...meeting,
  ownershipTransferId: 5,
  description: '',
  accountFrom: anaJson,
  accountTo: benJson,
  answer: null,
  updatedAt: '2026-12-21T13:00:00Z',
};

const rules = [
  'isAnExchange',
  'isATransfer',
  'isAMarketplace',
  'isAShortage',
  'isAMeeting',
  'isAOwnershipTransfer',
  'isAnAbsence',
  'isAChangeRequestNotification',
  'isCompleted',
  'isCancelled',
  'isOwnershipCompleted',
  'isOwnershipPending',
  'isAnExchangeToAccept',
  'isATradeToApproveOrProcess',
  'isAnUpdatedActivity',
  'isAnEventResponse',
  'isARecurringEvent',
  'isAShiftAdditionNotification',
  'isAShiftRemovalNotification',
] as const;

test.each<[string, Notification, (typeof rules)[number][]]>([
  [
    'a transfer with a shift in return, which is an exchange',
    parse({ kind: 'transfer_to_accept', topic: { ...trade, exchanges: inReturn } }),
    ['isAnExchange', 'isAChangeRequestNotification', 'isAnExchangeToAccept'],
  ],
  [
    'a transfer of a shift that nobody held',
    parse({ kind: 'transfer_to_approve', topic: { ...trade, task: { ...night, account: undefined } } }),
    ['isATransfer', 'isAChangeRequestNotification', 'isATradeToApproveOrProcess', 'isAShiftAdditionNotification'],
  ],
  [
    'a transfer to nobody',
    parse({ kind: 'transfer_completed', topic: { ...trade, targetAccount: undefined } }),
    ['isATransfer', 'isAChangeRequestNotification', 'isCompleted', 'isAShiftRemovalNotification'],
  ],
  [
    'an exchange that somebody withdrew',
    parse({ kind: 'exchange_created', topic: { ...trade, cancelledBy: anaJson } }),
    ['isAnExchange', 'isAChangeRequestNotification', 'isCancelled'],
  ],
  [
    'a proposition on a marketplace offer',
    parse({ kind: 'marketplace_exchange_proposition', topic: { ...trade, exchanges: inReturn } }),
    ['isAMarketplace', 'isAChangeRequestNotification'],
  ],
  ['a shortage', parse({ kind: 'marketplace_shortage_offer_created', topic: trade }), ['isAShortage']],
  [
    'the answer of a guest',
    parse({ kind: 'update_participant', topic: { ...meeting, currentAnswer: 'yes' } }),
    ['isAMeeting', 'isAnUpdatedActivity', 'isAnEventResponse'],
  ],
  [
    'a cancelled series',
    parse({ kind: 'cancel_recurring_event', topic: meeting }),
    ['isAMeeting', 'isCancelled', 'isARecurringEvent'],
  ],
  [
    'the handing over of a meeting',
    parse({ kind: 'meeting_ownership_pending', topicType: 'OwnershipTransfer', topic: handover }),
    ['isAOwnershipTransfer', 'isOwnershipPending'],
  ],
  [
    'one that was withdrawn',
    parse({
      kind: 'meeting_ownership_pending',
      topicType: 'OwnershipTransfer',
      topic: { ...handover, answer: 'cancelled' },
    }),
    ['isAOwnershipTransfer'],
  ],
  [
    'one that was refused',
    parse({ kind: 'meeting_ownership_refused', topicType: 'OwnershipTransfer', topic: handover }),
    ['isAOwnershipTransfer', 'isOwnershipCompleted'],
  ],
  ['an entry without a kind', parse({}), []],
])('%s', (_, notification, expected) => {
  expect(rules.filter((rule) => notification[rule]())).toEqual(expected);
});

test('the people of a trade are those of its topic, whatever its shifts name', () => {
  const { task } = parse({ kind: 'transfer_to_accept', topic: trade });
  expect(task).toMatchObject({ eventId: 501, splitted: true });

  const tasks = [{ ...night, targetAccount: anaJson }, ward];
  const mass = parse({ kind: 'transfer_to_accept', topic: { ...trade, task: undefined, tasks } });
  expect(mass.isAMultiTransferNotification()).toBe(true);
  expect([mass.getSourceAccount()?.id, mass.getTargetAccount()?.id]).toEqual([ana.id, ben.id]);
  expect(mass.hasAccountAsExchangeRecipient(ben)).toBe(true);
});

test('shows the shift given in return, and from whom it comes', () => {
  const notification = parse({ kind: 'exchange_to_accept', topic: { ...trade, exchanges: inReturn } });
  expect(notification.exchanges.map(({ id, sourceAccount }) => [id, sourceAccount?.id])).toEqual([[640, ben.id]]);
});

test('bears an entry without a topic', () => {
  const notification = parse({});
  expect(notification).toMatchObject({ id: 1, task: undefined, tasks: undefined, exchanges: [] });
  expect(notification.getTaskAccount()).toBeUndefined();
});
