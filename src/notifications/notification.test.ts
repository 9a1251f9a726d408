/*
 * Checks what a parsed entry says about itself: which predicates hold, whose trade it is, and
 * whether it can be shown. The first table asks a whole list of predicates about one entry, so it
 * fails when one holds too often as well as when one fails to hold. The tests after it follow the
 * people and shifts from the topic into the tasks, and then cover unknown kinds and an absent
 * topic.
 */
import { ana, anaJson, ben } from '../models/examples';
import { exchange, handover, massTransfer, meeting, night, parse, trade } from './examples';
import type { Notification } from './notification';

/**
 * The order counts: the filter below keeps it, so the expected lists must name their predicates in
 * this same sequence. The constant assertion lets the compiler check those names against the
 * methods of the class.
 */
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

// The first row is sent as a transfer but must answer as an exchange, while the proposition keeps
// its marketplace kind although it has a shift in return. The withdrawn handover is neither
// pending nor cancelled by these predicates: isOwnershipPending reads the answer in the topic,
// whereas isCancelled looks at the kind and at cancelledBy.
test.each<[string, Notification, (typeof rules)[number][]]>([
  [
    'a transfer with a shift in return, which is an exchange',
    parse({ kind: 'transfer_to_accept', topic: exchange }),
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
    parse({ kind: 'marketplace_exchange_proposition', topic: exchange }),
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
  // Calling through the brackets keeps the notification as this, which the predicates need.
  expect(rules.filter((rule) => notification[rule]())).toEqual(expected);
});

test('the people of a trade are those of its topic, whatever its shifts name', () => {
  const { task } = parse({ kind: 'transfer_to_accept', topic: trade });
  // The flag splitted stands beside the task in the topic and has to be copied onto it.
  expect(task).toMatchObject({ eventId: 501, splitted: true });

  // Names Ana as the receiver on every shift, against Ben in the topic. The expectation of Ben
  // below shows that the topic's people are laid over those of the rows.
  const tasks = massTransfer.tasks?.map((each) => ({ ...each, targetAccount: anaJson }));
  const mass = parse({ kind: 'transfer_to_accept', topic: { ...massTransfer, tasks } });
  expect(mass.isAMultiTransferNotification()).toBe(true);
  expect([mass.getSourceAccount()?.id, mass.getTargetAccount()?.id]).toEqual([ana.id, ben.id]);
  expect(mass.hasAccountAsExchangeRecipient(ben)).toBe(true);
});

// The returned shift runs the other way: Ana gives her night to Ben, so the ward, number 640, must
// name Ben as its source.
test('shows the shift given in return, and from whom it comes', () => {
  const notification = parse({ kind: 'exchange_to_accept', topic: exchange });
  expect(notification.exchanges.map(({ id, sourceAccount }) => [id, sourceAccount?.id])).toEqual([[640, ben.id]]);
});

// The topic names its people accountFrom and accountTo, and they must come out as source and
// target just like those of a trade.
test('a meeting is handed over by its owner, whoever has answered', () => {
  const answered = parse({ kind: 'meeting_ownership_accepted', topicType: 'OwnershipTransfer', topic: handover });
  expect([answered.getSourceAccount()?.id, answered.getTargetAccount()?.id]).toEqual([ana.id, ben.id]);
});

test('an entry of a kind to come is not shown, nor the handing over of meetings to those who lack it', () => {
  // The cast gets an unknown kind past the compiler. Parsing turns it into undefined, so the entry
  // stays hidden even for a user who has transfers.
  expect(parse({ kind: 'transfer_postponed' as never, topic: trade }).canBeShown(true)).toBe(false);
  const pending = parse({ kind: 'meeting_ownership_pending', topicType: 'OwnershipTransfer', topic: handover });
  expect([true, false].map((hasTransfers) => pending.canBeShown(hasTransfers))).toEqual([true, false]);
});

test('bears an entry without a topic', () => {
  const notification = parse({});
  // Without a topic the tasks aren't parsed at all; both fields keep their default instead of
  // holding an empty task.
  expect(notification).toMatchObject({ id: 1, task: undefined, tasks: undefined, exchanges: [] });
  // The list of tasks is empty here, so the lookup of the first one must cope with undefined.
  expect(notification.getTaskAccount()).toBeUndefined();
});
