/*
 * Runs entries through the card's rules and people lines and compares the outcome with a plain
 * expected value. The rows build their notifications with parse while the module loads. Without a
 * second argument parse yields an open action, with true an activity that has already happened,
 * and several rules turn on that difference. The expected value stands first in a row and also
 * goes into the test's name. Fixtures are varied by spreading them into new objects, because other
 * rows share them.
 */
import { ana, ben } from '../../models/examples';
import { absence, convocation, exchange, handover, massTransfer, meeting, night, parse, trade } from '../examples';
import type { Notification } from '../notification';
import { getConclusion, getHistory } from './people';
import { getAnswers, getDetail, getNotificationTitle, retrieveNotificationIcon } from './rules';

/**
 * The answer goes into the kind, while the topic keeps its own answer of null. A transfer that was
 * withdrawn is therefore built as transfer('pending', { ...handover, answer: 'cancelled' }): the
 * kind still says pending and the topic alone tells that it is over.
 */
const transfer = (answer: 'pending' | 'accepted' | 'refused' | 'cancelled', topic = handover, log = false) =>
  parse({ kind: `meeting_ownership_${answer}`, topicType: 'OwnershipTransfer', topic }, log);
/**
 * A cancelledBy makes isCancelled true whatever the kind says, so this one topic serves both as a
 * withdrawn proposition and as a withdrawn exchange.
 */
const cancelled = { ...trade, cancelledBy: trade.sourceAccount };
/**
 * The constant assertion keeps 'yes' a literal type instead of string. The answer counts as that
 * of a guest under the kind update_participant alone; under update_event_log the same topic must
 * still give "Event modified".
 */
const accepted = { ...meeting, currentAnswer: 'yes' } as const;
const declined = { ...meeting, currentAnswer: 'no' } as const;

// The rows follow the order of the titles table and show which rule wins. Both mass transfers meet
// a rule for several shifts, but just the one to accept has wording of its own; the completed one
// takes the title of its kind. "Absence to approve" meets no rule and tests that same fallback
// from outside the table.
test.each<[string, Notification]>([
  ['Marketplace assign offer', parse({ kind: 'marketplace_shortage_offer_created', topic: trade })],
  ['Trade proposal', parse({ kind: 'marketplace_exchange_proposition', topic: exchange })],
  ['Trade cancelled', parse({ kind: 'marketplace_exchange_proposition', topic: cancelled })],
  ['Multiple transfer offer', parse({ kind: 'transfer_to_accept', topic: massTransfer })],
  ['Transfer completed', parse({ kind: 'transfer_completed', topic: massTransfer })],
  ['Shift added', parse({ kind: 'transfer_completed', topic: { ...trade, task: { ...night, account: undefined } } })],
  ['Remove shift to approve', parse({ kind: 'transfer_to_approve', topic: { ...trade, targetAccount: undefined } })],
  ['Invitation accepted', parse({ kind: 'update_participant', topic: accepted }, true)],
  ['Invitation declined', parse({ kind: 'update_participant', topic: declined }, true)],
  ['Event modified', parse({ kind: 'update_event_log', topic: accepted }, true)],
  ['Pending ownership transfer', transfer('pending')],
  ['Ownership transfer cancelled', transfer('pending', { ...handover, answer: 'cancelled' })],
  ['Convocation', parse({ kind: 'invite_event', topic: convocation })],
  ['Convocation modified', parse({ kind: 'update_event', topic: convocation })],
  ['Convocation cancelled', parse({ kind: 'cancel_event', topic: convocation })],
  ['Absence to approve', parse({ kind: 'absence_to_approve', topic: absence })],
])('the title "%s"', (title, notification) => {
  expect(getNotificationTitle(notification)).toBe(title);
});

// An undefined icon comes about in two ways. A transfer that waits, as an activity, reaches the
// table and meets the row that yields nothing. An open absence and the answer of a guest are
// stopped earlier by hasIcon. The convocation that waits is an open action too, yet it keeps its
// icon because it can't be declined.
test.each<[string | undefined, string, Notification]>([
  ['deactivate', 'a cancelled meeting', parse({ kind: 'cancel_event', topic: meeting })],
  ['deactivate', 'a withdrawn trade', parse({ kind: 'exchange_created', topic: cancelled }, true)],
  ['check', 'a completed trade', parse({ kind: 'exchange_completed', topic: exchange }, true)],
  ['error', 'a convocation that waits', parse({ kind: 'invite_event', topic: convocation })],
  ['check', 'an accepted handing over', transfer('accepted', handover, true)],
  ['deactivate', 'a refused one', transfer('refused', handover, true)],
  [undefined, 'one that waits', transfer('pending', handover, true)],
  ['marketplace', 'an offer to everybody', parse({ kind: 'marketplace_offer_created', topic: trade }, true)],
  ['error_full', 'any other activity', parse({ kind: 'absence_to_approve', topic: absence }, true)],
  [undefined, 'any other action', parse({ kind: 'absence_to_approve', topic: absence })],
  [undefined, 'the answer of a guest', parse({ kind: 'update_participant', topic: accepted }, true)],
])('the icon "%s" for %s', (icon, _, notification) => {
  // Just the name is compared, so a change of colour or size doesn't show here. The optional
  // chaining turns "no icon" into undefined, which the rows can then expect.
  expect(retrieveNotificationIcon(notification)?.name).toBe(icon);
});

/**
 * Zero counts as no request number. With 81 the kind transfer_to_accept gives confirm and decline;
 * with 0 no row for requests holds and the list of answers stays empty.
 */
const withoutRequest = { ...trade, changeRequestId: 0 };

// The empty string stands for no answers at all. The withdrawn transfer still counts as requiring
// action, since its end is news to the user, but it is no longer pending and so falls through to
// the empty last row. The offer to everybody has a request number and still gets no answer.
test.each<[string, string, Notification]>([
  ['confirm decline', 'a handing over', transfer('pending')],
  ['', 'a withdrawn one', transfer('pending', { ...handover, answer: 'cancelled' })],
  ['acknowledge', 'a convocation', parse({ kind: 'invite_event', topic: convocation })],
  ['take', 'a free shift', parse({ kind: 'marketplace_shortage_offer_created', topic: trade })],
  ['confirm decline', 'a proposed trade', parse({ kind: 'marketplace_exchange_proposition', topic: exchange })],
  ['approve decline', 'an absence to approve', parse({ kind: 'absence_to_approve', topic: absence })],
  ['process decline', 'a trade to process', parse({ kind: 'exchange_to_process', topic: exchange })],
  ['propose decline', 'a trade for any shift', parse({ kind: 'exchange_created', topic: trade })],
  ['confirm decline', 'a series', parse({ kind: 'invite_recurring_event', topic: meeting })],
  ['', 'an offer to everybody', parse({ kind: 'marketplace_offer_created', topic: trade })],
  ['', 'a request without a number', parse({ kind: 'transfer_to_accept', topic: withoutRequest })],
  ['', 'what is cancelled', parse({ kind: 'cancel_event', topic: convocation })],
  ['', 'an activity', parse({ kind: 'invite_event', topic: meeting }, true)],
])('the answers "%s" to %s', (answers, _, notification) => {
  // Joining the answers also pins their order: "decline confirm" would fail.
  expect(getAnswers(notification).join(' ')).toBe(answers);
});

// Ben is the viewer in these rows, and the absence is his own. The past offer opens its shift
// although it is an activity, while a completed exchange opens nothing. That depends on the
// offer's row standing before the one that turns activities away.
test.each<[string | undefined, string, Notification]>([
  ['shift', 'an offered shift', parse({ kind: 'transfer_to_accept', topic: trade })],
  [undefined, 'one that others trade', parse({ kind: 'transfer_to_approve', topic: trade })],
  ['shift', 'a past offer to everybody', parse({ kind: 'marketplace_offer_created', topic: trade }, true)],
  [undefined, 'any other activity', parse({ kind: 'exchange_completed', topic: exchange }, true)],
  ['meeting', 'an invitation', parse({ kind: 'invite_event', topic: meeting })],
  ['meeting', 'the handing over of a meeting', transfer('pending')],
  ['eventDetail', 'the own absence', parse({ kind: 'absence_to_process', topic: absence })],
  [undefined, 'the own absence to approve', parse({ kind: 'absence_to_approve', topic: absence })],
])('a tap opens "%s" for %s', (detail, _, notification) => {
  expect(getDetail(notification, ben)).toBe(detail);
});

// The same entry opens eventDetail for Ben in the table above. With Ana as the viewer the last row
// of the details fails and no other follows, so the result is undefined.
test('the absence of a colleague stands in no calendar that could be opened', () => {
  expect(getDetail(parse({ kind: 'absence_to_process', topic: absence }), ana)).toBeUndefined();
});

// Ana initiates the entries that parse builds and also gives away the shift in trade, so she can
// stand on both lines of the completed transfer. The changed meeting carries the answer 'yes' and
// must still read modifiedBy: an earlier answer doesn't turn a change into a response.
test.each<[string, string, Notification]>([
  ['requestedBy Ben', 'an absence', parse({ kind: 'absence_to_approve', topic: absence })],
  ['assignedTo Ana', 'an offered shift', parse({ kind: 'transfer_to_accept', topic: trade })],
  ['assignedTo Ana, transferredTo Ben', 'a transfer to approve', parse({ kind: 'transfer_to_approve', topic: trade })],
  ['invitedBy Ana', 'an invitation', parse({ kind: 'invite_event', topic: meeting })],
  ['modifiedBy Ana', 'a changed meeting that was accepted', parse({ kind: 'update_event', topic: accepted })],
  ['declinedBy Ana', 'the answer of a guest', parse({ kind: 'update_participant', topic: declined }, true)],
  ['requestedBy Ana, accepted Ben', 'a meeting taken over', transfer('accepted', handover, true)],
  [
    'requestedBy Ana, completedBy Ana',
    'a completed transfer',
    parse({ kind: 'transfer_completed', topic: trade }, true),
  ],
  ['cancelledBy Ana', 'a cancelled meeting', parse({ kind: 'cancel_event', topic: meeting })],
])('names "%s" for %s', (people, _, notification) => {
  // The history comes before the conclusion, and the expected text depends on that order.
  const lines = [...getHistory(notification), ...getConclusion(notification)];
  expect(lines.map(({ part, account }) => `${part} ${account.firstName}`).join(', ')).toBe(people);
});
