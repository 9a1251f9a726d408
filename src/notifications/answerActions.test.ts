import type { configureStore } from '../app/store';
import { readWords, type Words } from '../main/components/overlays/words';
import { playService, signedInStore } from '../main/testing/service';
import { ana, anaJson, benJson } from '../models/examples';
import { detailOf, nightJson, requestJson, triageJson, wardJson } from '../models/trades/examples';
import { answerNotification } from './answerActions';
import type { Answer } from './card/rules';
import { absence, convocation, exchange, handover, meeting, night, parse, trade, ward } from './examples';
import type { Notification } from './notification';
import { actionsRequired } from './notificationActionsState';

const mockTell = jest.fn();
const mockReadWords = readWords;
jest.mock('../main/components/overlays/ToastMessage', () => ({
  ToastMessage: (words: Words) => mockTell(mockReadWords(words, 0).text),
}));
jest.mock('../main/components/overlays/Alert', () => ({
  showAlert: ({ title, buttons }: { title: string; buttons: object[] }) => mockTell(title, buttons.length),
}));

const service = playService();
beforeEach(() => mockTell.mockClear());
let store: ReturnType<typeof configureStore>;
const actions = () => store.getState().notificationActions;

/** Answers the one notification that the list holds. */
function answer(notification: Notification, chosen: Answer) {
  store = signedInStore();
  store.dispatch(actionsRequired.fetched([notification], 1));
  return store.dispatch(answerNotification(notification, chosen));
}

const transfer = parse({ kind: 'meeting_ownership_pending', topicType: 'OwnershipTransfer', topic: handover });
const requests = 'api/v2/change_requests';
const listed = (...notifications: object[]) => ({
  'GET api/v2/notifications': { data: { notifications }, metadata: { itemCount: notifications.length } },
});
const events = `api/v2/accounts/${ana.id}`;

test.each<[Answer, Notification, string, object]>([
  [
    'confirm',
    parse({ kind: 'transfer_to_accept', topic: trade }),
    `${requests}/81`,
    { action: 'accept', for_account_id: ana.id },
  ],
  [
    'process',
    parse({ kind: 'exchange_to_process', topic: exchange }),
    `${requests}/81`,
    { action: 'process', for_account_id: ana.id },
  ],
  [
    'decline',
    parse({ kind: 'absence_to_approve', topic: absence }),
    `${requests}/901`,
    { action: 'decline', for_account_id: ana.id },
  ],
  ['decline', parse({ kind: 'invite_event', topic: meeting }), `${events}/events/45`, { answer: false }],
  [
    'confirm',
    parse({ kind: 'update_recurring_event', topic: meeting }),
    `${events}/recurrent_events/45`,
    { answer_kind: 'yes_all' },
  ],
  ['acknowledge', parse({ kind: 'invite_event', topic: convocation }), 'api/v2/notifications', { id: 1, hidden: true }],
  ['decline', transfer, 'api/v2/meeting_events/45/ownership_transfer', { action: 'refuse' }],
])('"%s" goes where the matter belongs, and the card with it', async (chosen, notification, path, expected) => {
  service.answers = { '*': {}, ...listed() };
  await answer(notification, chosen);
  const sent = service.asked.find(({ line }) => line === `PATCH ${path}`);
  expect({ ...sent?.query, ...sent?.body }).toMatchObject(expected);
  expect(actions()).toMatchObject({ notifications: [], total: 0, answering: [] });
});

const invitation = parse({ kind: 'invite_event', topic: meeting });
/** Ben gives his ward away. */
const offer = parse({ kind: 'transfer_to_accept', topic: { ...trade, task: ward, sourceAccount: benJson } });
const changed = 'This has changed in the meantime, and nothing was done. Please look at it again.';
test.each([
  [400, ['The application has encountered an unknown error.'], 'confirm', invitation],
  [404, ['This meeting has been cancelled.'], 'confirm', invitation],
  [403, ['Impossible to transfer ownership'], 'decline', transfer],
  [403, ['The shift is no longer available', 1], 'confirm', offer],
  [403, [changed], 'confirm', parse({ kind: 'exchange_to_accept', topic: exchange })],
  [
    404,
    ['The shift is no longer available', 1],
    'take',
    parse({ kind: 'marketplace_shortage_offer_created', topic: { ...trade, task: ward } }),
  ],
  [
    404,
    ['It is possible that the transaction was cancelled in the meantime or another member took the shift.'],
    'approve',
    parse({ kind: 'absence_to_approve', topic: absence }),
  ],
] as const)('an answer refused by %d says %j, and the card stays', async (status, told, chosen, notification) => {
  service.answers = { '*': status };
  const sent = answer(notification, chosen);
  expect(actions().answering).toEqual([1]);
  await sent;
  expect(mockTell.mock.calls).toEqual([told]);
  expect(actions()).toMatchObject({ notifications: [notification], total: 1, answering: [] });
  expect(store.getState().error.event).toBeUndefined();
});

test('a card isn’t answered when the colleague has proposed another shift since', async () => {
  const offered = { ...requestJson.exchangeAnswered, propositions: [{ task: triageJson }] };
  service.answers = {
    '*': {},
    [`GET api/v2.2/schedule_events/${nightJson.id}`]: detailOf(nightJson, offered as never),
  };
  await answer(parse({ kind: 'exchange_to_accept', topic: exchange }), 'confirm');
  expect(service.lines()).not.toContain(`PATCH ${requests}/81`);
  expect(mockTell).toHaveBeenLastCalledWith(expect.stringMatching('changed'));
});

test.each([
  ['an exchange', parse({ kind: 'exchange_to_approve', topic: exchange })],
  ['an absence', parse({ kind: 'absence_to_approve', topic: absence })],
])('%s that another administrator has approved isn’t declined unseen', async (_, notification) => {
  const approved = { ...requestJson.exchangeAnswered, state: 'processing' as const };
  service.answers = {
    '*': {},
    ...listed({ id: 2, kind: 'absence_to_process', topic: absence }),
    [`GET api/v2.2/schedule_events/${nightJson.id}`]: detailOf(nightJson, approved),
  };
  await answer(notification, 'decline');
  expect(service.lines().filter((line) => line.startsWith('PATCH'))).toEqual([]);
  expect(mockTell).toHaveBeenLastCalledWith(expect.stringMatching('changed'));
});

test('who accepts a shift has it, though the reply was lost', async () => {
  service.answers = {
    [`PATCH ${requests}/81`]: 'lost',
    [`GET api/v2.2/schedule_events/${ward.id}`]: () =>
      detailOf({ ...wardJson, account: service.lines().includes(`PATCH ${requests}/81`) ? anaJson : benJson }),
  };
  await answer(offer, 'confirm');
  expect(actions().notifications).toEqual([]);
});

test.each([
  ['decline', anaJson, []],
  ['decline', benJson, [changed]],
  ['approve', benJson, []],
  ['approve', anaJson, [changed]],
] as const)(
  'of two administrators one is quicker, and the other gets no reply to "%s"',
  async (chosen, holder, told) => {
    service.answers = {
      [`PATCH ${requests}/81`]: 'lost',
      [`GET api/v2.2/schedule_events/${night.id}`]: detailOf({ ...nightJson, account: holder }),
    };
    await answer(parse({ kind: 'transfer_to_approve', topic: trade }), chosen);
    expect(mockTell.mock.calls).toEqual(told.length ? [told] : []);
  },
);

test('without a reply nobody knows how an absence was decided', async () => {
  service.answers = { [`PATCH ${requests}/901`]: 'lost', ...listed() };
  await answer(parse({ kind: 'absence_to_approve', topic: absence }), 'decline');
  expect(mockTell).toHaveBeenLastCalledWith(expect.stringMatching('No answer'));
  expect(actions().notifications).toHaveLength(1);
});
