import moment from 'moment-timezone';
import type { ChangeRequest as RequestJson } from '../../../service/entities/shifts';
import { failureText, Outdated } from '../../main/rest/changes';
import { playService, signedInStore } from '../../main/testing/service';
import { ben, benJson, cleo, cleoJson } from '../../models/examples';
import type { ChangeRequestAction } from '../../models/trades/changeRequest';
import { clinicJson, detailOf, nightJson, requestJson, wardJson } from '../../models/trades/examples';
import { parseMarketplace, parseSchedule } from '../../models/trades/parse';
import { MarketplaceOfferTypes, TradeRequest } from '../../models/trades/tradeRequest';
import { checkSplit, sendRecipientExchangeProposal, sendTradeRequest } from './offering/offerActions';
import { closeShift, fetchShiftDetail, followTrade, loadShift } from './shiftActions';
import { getShift, getShiftIsFetching, isShiftWhole, setShift } from './shiftState';
import { fetchMarketplaceOffers } from './shiftTradesActions';
import { getMarketplaceOffers, getMarketplaceTotal } from './shiftTradesState';
import { buildTradeRequestBody } from './tradeRequestBody';
import { answerChangeRequest, removeTask, withdrawChangeRequests } from './trades/answerActions';
import { ChangeRequestProposal } from './trades/changeRequestProposal';
import { ChangeRequestResponse } from './trades/changeRequestResponse';

moment.tz.setDefault('America/Toronto');

const { transfer, exchange, exchangeAnswered, marketplaceTransfer, massTransfer, approval } = requestJson;
const night = parseSchedule(detailOf(nightJson, transfer));
const ward = parseSchedule(wardJson);
const detail = 'GET api/v2.2/schedule_events/501';
const offers = 'POST api/v2/change_requests';

const service = playService();
let store: ReturnType<typeof signedInStore>;
beforeEach(() => {
  store = signedInStore();
  store.dispatch(setShift(night, true));
});
const acceptance = 'PATCH api/v2/change_requests/81';
/** Ana gives her night for Ben's ward. */
function answerExchange(action: ChangeRequestAction = 'accept') {
  const shift = parseSchedule(detailOf(nightJson, exchangeAnswered));
  const [request] = shift.changeRequests.map((each) => ChangeRequestProposal.fromChangeRequest(each, shift));
  if (!request) throw new Error();
  return store.dispatch(answerChangeRequest(request, action));
}
const held = () => getShift(store.getState());
const sent = (line: string) => service.asked.filter((asked) => asked.line === line).map(({ body }) => body);

describe('what an offer is sent as', () => {
  const toBen = { schedule_event_id: 501, to_account_ids: [ben.id] };
  test.each<[string, TradeRequest, object]>([
    [
      'a transfer',
      TradeRequest.transfer(night).updateParticipant(ben),
      { ...toBen, offer_types: ['transfer'], change_request_type: 'transfer' },
    ],
    [
      'an exchange for a certain shift, with a comment',
      TradeRequest.exchange(night).updateParticipant(ben).updateShiftInExchange(ward).updateComment(' '),
      {
        ...toBen,
        offer_types: ['exchange', 'chosen_task'],
        change_request_type: 'exchange',
        comment: ' ',
        to_schedule_event_id: 640,
      },
    ],
    [
      'the marketplace, either way',
      TradeRequest.marketplace(night).updateMarketplaceOfferType(MarketplaceOfferTypes.EITHER),
      {
        schedule_event_id: 501,
        offer_types: ['marketplace', 'exchange', 'transfer'],
        change_request_type: 'either',
        marketplace: true,
      },
    ],
    [
      'a part',
      TradeRequest.transfer(night)
        .updateParticipant(ben)
        .toggleSplitTask(true)
        .updateEndTime(moment('2026-12-22T02:00')),
      {
        ...toBen,
        offer_types: ['transfer'],
        change_request_type: 'transfer',
        split_start_time: '2026-12-22T01:00:00.000Z',
        split_end_time: '2026-12-22T07:00:00.000Z',
      },
    ],
  ])('%s', (_, request, body) => {
    expect(buildTradeRequestBody(request)).toEqual(body);
  });
});

describe('a part of the night, which lasts from 20:00 to 08:00', () => {
  const part = (start: string, end: string) =>
    TradeRequest.transfer(night).merge({
      splitted: true,
      startTime: moment(`2026-12-${start}`),
      endTime: moment(`2026-12-${end}`),
    });
  test.each<[string, string, boolean | string]>([
    ['21T23:00', '22T08:00', true],
    ['21T20:00', '22T08:00', false],
    ['21T23:00', '22T02:00', 'trades.splittedTimeModifiedBoundaryInvalid'],
    ['21T20:00', '22T08:01', 'trades.splittedTimesOutOfBound'],
    ['22T08:00', '22T08:00', 'trades.splittedTimesOutOfBound'],
    ['21T20:00', '21T20:00', 'trades.splittedTimesOutOfBound'],
  ])('from %s to %s', (start, end, expected) => {
    const { request, problem } = checkSplit(part(start, end));
    expect(problem ?? request.splitted).toBe(expected);
  });
});

describe('after a step', () => {
  const waiting = (executed: boolean) => new ChangeRequestResponse({ state: 'approval', executed });
  const type = (name: 'transfer' | 'exchange') => new ChangeRequestResponse({ type: name });

  test.each<[string, ChangeRequestAction | undefined, ChangeRequestResponse | undefined, boolean, boolean]>([
    ['done at once', 'accept', new ChangeRequestResponse({ state: 'completed', executed: true }), false, true],
    ['taken', 'take', undefined, false, true],
    ['that an administrator must approve', 'accept', waiting(false), true, false],
    ['approved and carried out', 'approve', waiting(true), false, true],
    ['withdrawn, one of its kind left', 'cancel', type('transfer'), true, false],
    ['withdrawn, the last of its kind', 'cancel', type('exchange'), true, true],
    ['all withdrawn', 'cancel_multi', undefined, true, true],
    ['declined on a shift of one’s own', 'decline', undefined, true, false],
    ['offered once more', undefined, undefined, true, false],
  ])('%s', async (_, action, response, loads, closes) => {
    service.answers[detail] = detailOf(nightJson, transfer);
    expect(await store.dispatch(followTrade(night, action, response))).toBe(closes);
    expect(service.lines().includes(detail)).toBe(loads);
  });

  test('withdrawing everything leaves a shift open that somebody has accepted', async () => {
    service.answers[detail] = detailOf(nightJson, approval);
    expect(await store.dispatch(followTrade(night, 'cancel_multi'))).toBe(false);
  });

  test('declining what a colleague wants to give away closes their shift', async () => {
    service.answers[detail] = detailOf({ ...nightJson, account: benJson });
    expect(await store.dispatch(followTrade(night, 'decline'))).toBe(true);
  });

  test('what was known of the trades doesn’t count when the shift can’t be loaded', async () => {
    expect(await store.dispatch(followTrade(night, 'cancel', type('exchange')))).toBe(false);
    expect([held()?.id, isShiftWhole(store.getState())]).toEqual([501, false]);
  });
});

describe('the shift held', () => {
  test('stays when it can’t be loaded again', async () => {
    expect(await store.dispatch(loadShift(night))).toBeUndefined();
    expect([held(), isShiftWhole(store.getState())]).toEqual([night, true]);
  });

  test('isn’t whole without its summary when it is somebody else’s, unless that was known', async () => {
    const load = () => store.dispatch(fetchShiftDetail(501));
    const summary = { changeRequestCount: 2, accountChangeRequestCount: 2 };
    store.dispatch(setShift(night.set('account', ben)));
    service.answers[detail] = detailOf({ ...nightJson, account: benJson }, exchange);
    expect(await load()).toBeUndefined();
    service.answers[`${detail}/summary`] = summary;
    expect(await load()).toMatchObject({ changeRequestSummary: summary });
    service.answers[`${detail}/summary`] = 500;
    expect(await load()).toMatchObject({ changeRequestSummary: summary });
  });

  test('isn’t being loaded when another one is', async () => {
    store.dispatch(setShift(night));
    await store.dispatch(fetchShiftDetail(502));
    expect(getShiftIsFetching(store.getState())).toBe(false);
  });

  test('isn’t replaced by what comes late for another screen', async () => {
    const give = service.hold(detail);
    const loading = store.dispatch(fetchShiftDetail(501));
    store.dispatch(closeShift(501));
    give(detailOf(nightJson));
    await loading;
    expect(store.getState().shift).toEqual({ fetching: false, shift: undefined, isWhole: false });
  });
});

describe('when no answer came', () => {
  const request = TradeRequest.transfer(night).updateParticipant(ben);
  const toBen = { ...transfer, offer: { ...transfer.offer, to: { account: benJson } } };

  test.each([
    ['has arrived is made', detailOf(nightJson, toBen), true],
    ['hasn’t is not', detailOf(nightJson), false],
  ])('an offer that %s', async (_, now, isMade) => {
    service.answers = { [offers]: 'lost', [detail]: now };
    const offered = store.dispatch(sendTradeRequest(request));
    await (isMade ? offered : expect(offered).rejects.toThrow());
  });

  test.each([
    ['waits for', parseSchedule(detailOf(nightJson)), 1],
    ['doesn’t ask for', night, 2],
  ])('another offer %s a look at the first one, which has arrived', async (_, shift, sendings) => {
    service.answers = { [offers]: 'lost', [detail]: 'lost' };
    await expect(store.dispatch(sendTradeRequest(request))).rejects.toThrow();
    service.answers = { [offers]: {}, [detail]: detailOf(nightJson, toBen) };
    const offered = store.dispatch(sendTradeRequest(TradeRequest.transfer(shift).updateParticipant(cleo)));
    await (sendings > 1 ? offered : expect(offered).rejects.toThrow(Outdated));
    expect(sent(offers)).toHaveLength(sendings);
  });

  test.each([
    ['completed', detailOf({ ...nightJson, account: benJson }), { state: 'completed', executed: true }],
    ['awaiting approval', detailOf(nightJson, { ...approval, id: 81 }), { state: 'approval', executed: undefined }],
    ['as before', detailOf(nightJson, exchangeAnswered), { message: 'Network request failed' }],
    ['gone, the shift still where it was', detailOf(nightJson), expect.any(Outdated)],
  ])('an accepted exchange that is %s', async (_, now, answer) => {
    const before = detailOf(nightJson, exchangeAnswered);
    service.answers = { [acceptance]: 'lost', [detail]: () => (sent(acceptance).length ? now : before) };
    expect(await answerExchange().catch((failure) => failure)).toMatchObject(answer);
  });

  test('a shift from the marketplace that somebody else has taken isn’t the user’s', async () => {
    const line = 'PATCH api/v2/change_requests/83';
    const offered = detailOf({ ...nightJson, account: benJson }, marketplaceTransfer);
    const toCleo = { from: { account: benJson }, to: { account: cleoJson }, task: nightJson };
    const taken = detailOf(offered, { ...marketplaceTransfer, state: 'approval', offer: toCleo });
    service.answers = { [line]: 'lost', [detail]: () => (sent(line).length ? taken : offered) };
    const proposal = new ChangeRequestProposal({ id: 83, initialShift: parseSchedule(offered) });
    await expect(store.dispatch(answerChangeRequest(proposal, 'take'))).rejects.toMatchObject({ status: 403 });
  });

  test('several tasks from the marketplace that somebody else has taken aren’t the user’s', async () => {
    const line = 'PATCH api/v2/change_requests/86';
    const offered = { ...massTransfer, types: ['mass', 'transfer', 'marketplace'] } satisfies RequestJson;
    const taken = detailOf({ ...nightJson, account: benJson });
    service.answers = { [line]: 'lost', [detail]: () => (sent(line).length ? taken : detailOf(nightJson, offered)) };
    // Listed, they have no hours of their own.
    const listed = parseMarketplace(offered);
    const [request] = listed.changeRequests.map((each) => ChangeRequestProposal.fromChangeRequest(each, listed));
    if (!request) throw new Error();
    store = signedInStore(cleo);
    await expect(store.dispatch(answerChangeRequest(request, 'take'))).rejects.toMatchObject({ status: 403 });
  });

  test('the contrary isn’t sent unseen: the first answer may have arrived', async () => {
    const before = detailOf(nightJson, exchangeAnswered);
    service.answers = { [acceptance]: 'lost', [detail]: () => (sent(acceptance).length ? 'lost' : before) };
    await expect(answerExchange()).rejects.toThrow();
    service.answers[detail] = detailOf({ ...nightJson, account: benJson });
    const failure = await answerExchange('decline').catch((reason) => reason);
    expect(failureText(failure, 'network error')).toMatch('changed');
    expect(sent(acceptance)).toMatchObject([{ action: 'accept' }]);
  });
});

test('an answer pressed again elsewhere while it is on its way is given once', async () => {
  service.answers[detail] = detailOf(nightJson, exchangeAnswered);
  const give = service.hold(acceptance);
  const answers = [answerExchange(), answerExchange()];
  give({ state: 'completed' });
  expect(await Promise.all(answers)).toMatchObject([{ state: 'completed' }, { state: 'completed' }]);
  expect(sent(acceptance)).toHaveLength(1);
});

describe('what is accepted is what was seen', () => {
  const [ward] = exchangeAnswered.propositions;
  const given = (task: object) =>
    detailOf(nightJson, { ...exchangeAnswered, propositions: [{ ...ward, task: { ...wardJson, ...task } }] } as never);

  test.each([
    ['another shift', given({ id: 642 }), 'changed'],
    ['other hours', given({ endTime: '2026-12-24T17:00:00-05:00' }), 'changed'],
    ['another person', given({ account: cleoJson }), 'changed'],
    ['nothing that can be seen', 'lost', 'network error'],
  ])('instead of it there is %s, and nothing is sent', async (_, now, text) => {
    service.answers = { '*': {}, [detail]: now };
    const failure = await answerExchange().catch((reason) => reason);
    expect(failureText(failure, 'network error')).toMatch(text);
    expect(sent(acceptance)).toEqual([]);
  });

  test.each([
    ['the first of several tasks was taken out', [clinicJson], 'changed'],
    ['all of them were withdrawn', [], 'no longer available'],
  ])('%s', async (_, left, text) => {
    const received = { ...massTransfer, actions: ['accept', 'decline'] } satisfies typeof massTransfer;
    const now = { ...received, offer: { ...received.offer, tasks: left } };
    service.answers = {
      [detail]: detailOf(nightJson),
      'GET api/v2.2/schedule_events/502': left.length ? detailOf(clinicJson, now) : detailOf(clinicJson),
      'PATCH api/v2/change_requests/86': 403,
    };
    const initialShift = parseSchedule(detailOf({ ...nightJson, account: benJson }, received));
    const proposal = new ChangeRequestProposal({ id: 86, initialShift });
    const failure = await store.dispatch(answerChangeRequest(proposal, 'accept')).catch((reason) => reason);
    expect(failureText(failure, 'no longer available')).toMatch(text);
  });

  test('the service has to say nothing more of it', async () => {
    service.answers = { [detail]: detailOf(nightJson, exchangeAnswered), [acceptance]: Response.json(null) };
    expect(await answerExchange()).toBeInstanceOf(ChangeRequestResponse);
  });
});

test('a proposal goes to the request that was answered', async () => {
  const line = 'PATCH api/v2/change_requests/99/schedule_events/640';
  service.answers[line] = {};
  const tradeRequest = TradeRequest.exchange(night).updateShiftInExchange(ward);
  await store.dispatch(sendRecipientExchangeProposal({ changeRequestId: 99, tradeRequest }));
  expect(service.lines()).toContain(line);
});

test('several requests are withdrawn together, a marketplace offer with its propositions', async () => {
  const line = 'PATCH api/v2/change_requests/multiple';
  const offered = detailOf(nightJson, exchange, requestJson.marketplaceExchange);
  service.answers = { [line]: {}, [detail]: offered };
  const shift = parseSchedule(offered);
  const proposals = shift.changeRequests.map((request) => ChangeRequestProposal.fromChangeRequest(request, shift));
  await store.dispatch(withdrawChangeRequests(shift, proposals));
  expect(sent(line)).toEqual([{ action: 'cancel', change_request_ids: [81, 851, 852, 85] }]);
});

test.each([
  ['withdrawn', detailOf(nightJson), true],
  ['accepted', detailOf({ ...nightJson, account: benJson }), false],
])('an offer %s while no answer came to its withdrawal', async (_, now, isWithdrawn) => {
  const line = 'PATCH api/v2/change_requests/80';
  const proposals = night.changeRequests.map((request) => ChangeRequestProposal.fromChangeRequest(request, night));
  const before = detailOf(nightJson, transfer);
  service.answers = { [line]: 'lost', [detail]: () => (sent(line).length ? now : before) };
  const withdrawn = store.dispatch(withdrawChangeRequests(night, proposals));
  await (isWithdrawn ? withdrawn : expect(withdrawn).rejects.toThrow());
});

test.each([
  ['declined meanwhile: the other one is withdrawn', [], 'withdrawn', [{ action: 'cancel', change_request_ids: [81] }]],
  ['accepted meanwhile: none is withdrawn unseen', [{ ...transfer, state: 'approval' as const }], 'changed', []],
])('of two offers one was %s', async (_, answered, told, withdrawn) => {
  service.answers = { '*': {}, [detail]: detailOf(nightJson, exchange, ...answered) };
  const shift = parseSchedule(detailOf(nightJson, exchange, transfer));
  const proposals = shift.changeRequests.map((request) => ChangeRequestProposal.fromChangeRequest(request, shift));
  const outcome = await store.dispatch(withdrawChangeRequests(shift, proposals)).then(
    () => 'withdrawn',
    (failure) => failureText(failure, 'network error'),
  );
  expect(outcome).toMatch(told);
  expect(sent('PATCH api/v2/change_requests/multiple')).toEqual(withdrawn);
});

describe('a task of a mass transfer', () => {
  const line = 'DELETE api/v2/change_requests/mass';
  const task = 'GET api/v2.2/schedule_events/502';
  const remove = () => store.dispatch(removeTask(parseSchedule(clinicJson)));
  const offered = detailOf(clinicJson, massTransfer);

  test.each([
    ['still on offer', offered, false],
    ['taken out', detailOf(clinicJson), true],
    ['accepted', detailOf({ ...clinicJson, account: benJson }), false],
  ])('is %s when no answer came', async (_, now, isOut) => {
    service.answers = { [line]: 'lost', [task]: () => (service.lines().includes(line) ? now : offered) };
    await (isOut ? remove() : expect(remove()).rejects.toThrow());
  });

  test.each([
    ['awaits approval', detailOf(clinicJson, { ...massTransfer, state: 'approval' })],
    ['has changed hands', detailOf({ ...clinicJson, account: benJson })],
  ])('isn’t taken out once it %s', async (_, now) => {
    service.answers = { [line]: {}, [task]: now };
    const failure = await remove().catch((reason) => reason);
    expect(failureText(failure, 'network error')).toMatch('changed');
    expect(service.lines()).toEqual([task]);
  });
});

test('a single withdrawal tells its kind', async () => {
  const offered = detailOf(nightJson, marketplaceTransfer);
  service.answers = { 'PATCH api/v2/change_requests/83': {}, [detail]: offered };
  const shift = parseSchedule(offered);
  const proposals = shift.changeRequests.map((request) => ChangeRequestProposal.fromChangeRequest(request, shift));
  expect(await store.dispatch(withdrawChangeRequests(shift, proposals))).toMatchObject({ type: 'marketplace' });
});

test('the pages of the marketplace join, and the first one begins anew', async () => {
  const page = (...ids: number[]) =>
    Response.json(
      { marketplaces: ids.map((id) => ({ ...marketplaceTransfer, id })) },
      { headers: { 'x-total': '45' } },
    );
  const load = async (number: number, ...ids: number[]) => {
    service.answers['GET api/v2.2/marketplace'] = page(...ids);
    await store.dispatch(fetchMarketplaceOffers(number, 20));
    return getMarketplaceOffers(store.getState()).map(({ changeRequests }) => changeRequests[0]?.id);
  };
  expect(await load(1, 1, 2)).toEqual([1, 2]);
  expect(await load(2, 2, 3)).toEqual([1, 2, 3]);
  expect(getMarketplaceTotal(store.getState())).toBe(45);
  expect(await load(1, 3)).toEqual([3]);
});
