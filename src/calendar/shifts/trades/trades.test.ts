import type { ChangeRequest as RequestJson } from '../../../../service/entities/shifts';
import { ana, ben, cleo, cleoJson } from '../../../models/examples';
import type { ChangeRequestAction } from '../../../models/trades/changeRequest';
import { ChangeRequestSummary } from '../../../models/trades/changeRequestSummary';
import { detailOf, nightJson, openJson, requestJson, wardJson } from '../../../models/trades/examples';
import { parseSchedule } from '../../../models/trades/parse';
import type { Schedule } from '../../../models/trades/schedule';
import { ChangeRequestProposal } from './changeRequestProposal';
import { canAddOffer, filterActions, getOfferWays, withAllRequests } from './tradeButtons';
import { getMultiOfferLayout, getTradeTitle, getTradeVariants, type TradeVariant } from './tradeVariants';

const { transfer, exchange, exchangeAnswered, exchangeForWard, marketplaceTransfer, marketplaceExchange } = requestJson;
const { marketplaceEither, massTransfer, approval, shortage, leaving } = requestJson;

const seenBy = (isOwner: boolean, shift: typeof nightJson, requests: RequestJson[]) =>
  parseSchedule({ ...detailOf({ ...shift, isOwner }, ...requests), isMultiCore: kindsOf(requests) > 1 });
const kindsOf = (requests: RequestJson[]) => new Set(requests.map(({ types }) => types[0])).size;

/** Ana's night with these requests: for her, and for Ben, who is asked. */
const own = (...requests: RequestJson[]) => seenBy(true, nightJson, requests);
const asked = (...requests: RequestJson[]) => seenBy(false, nightJson, requests);
/** Ben's ward, which he has proposed in these requests, for Ana. */
const proposed = (...requests: RequestJson[]) => seenBy(false, wardJson, requests);

const may = (request: RequestJson, ...actions: RequestJson['actions']): RequestJson => ({ ...request, actions });
const toCleo = (request: RequestJson): RequestJson => ({
  ...request,
  id: 180,
  offer: { ...request.offer, to: { account: cleoJson } },
});
const processing: RequestJson = { ...approval, state: 'processing' };

describe('of the shift’s holder', () => {
  test.each<[string, Schedule, TradeVariant[], string | undefined, ChangeRequestAction[]]>([
    ['nothing', own(), [], undefined, []],
    ['a transfer', own(transfer), ['transfer'], 'Transfer offer sent', ['cancel']],
    ['two transfers', own(transfer, toCleo(transfer)), ['transfer'], 'Transfer offer sent', ['cancel']],
    ['an accepted transfer', own(approval), ['transfer'], 'Transfer offer waiting for approval', []],
    [
      'two transfers, the second one accepted',
      own(transfer, toCleo(approval)),
      ['transfer'],
      'Transfer offer waiting for approval',
      ['cancel'],
    ],
    ['an approved one', own(processing), ['transfer'], 'Transfer offer waiting for approval', []],
    ['an exchange', own(exchange), ['exchange'], 'Trade offer sent', ['cancel']],
    ['an answered exchange', own(exchangeAnswered), ['exchange'], 'Trade offer received', ['accept', 'decline']],
    ['an exchange for a certain shift', own(exchangeForWard), ['exchange'], 'Trade offer sent', ['cancel']],
    ['two exchanges', own(exchange, toCleo(exchange)), ['multiOffer'], 'Exchanges', ['cancel']],
    ['the marketplace', own(marketplaceTransfer), ['marketplace'], 'Transfer offered on the marketplace', ['cancel']],
    ['it either way', own(marketplaceEither), ['marketplace'], 'Task offered on the marketplace', ['cancel']],
    ['a mass transfer', own(massTransfer), ['multiTransfer'], 'Multiple transfer sent', ['cancel']],
    ['the wish to leave it', own(leaving), ['administrative'], undefined, ['cancel']],
    [
      'several kinds',
      own(exchange, toCleo(exchange), transfer, marketplaceTransfer),
      ['multiOffer'],
      'Exchanges, transfer and marketplace',
      ['cancel'],
    ],
  ])('%s', (_, shift, variants, title, buttons) => {
    expect(getTradeVariants(shift)).toEqual(variants);
    expect(getTradeTitle(shift, ana)).toBe(title);
    expect(buttonsOf(shift)).toEqual(buttons);
  });
});

function buttonsOf(shift: Schedule) {
  const [request] = shift.changeRequests;
  return request ? filterActions(ChangeRequestProposal.fromChangeRequest(request, shift)) : [];
}

describe('of a colleague', () => {
  test.each<[string, Schedule, TradeVariant[], string | undefined, ChangeRequestAction[]]>([
    [
      'a transfer',
      asked(may(transfer, 'accept', 'decline')),
      ['transfer'],
      'Transfer offer received',
      ['accept', 'decline'],
    ],
    [
      'an exchange',
      asked(may(exchange, 'propose', 'decline')),
      ['exchange'],
      'Trade offer received',
      ['propose', 'decline'],
    ],
    [
      'an exchange answered by now',
      asked(may(exchangeAnswered, 'change_proposition', 'decline')),
      ['exchange'],
      'Trade offer sent',
      ['change_proposition', 'decline'],
    ],
    [
      'his own shift, proposed in return',
      proposed(exchangeAnswered),
      ['exchange'],
      'Trade offer received',
      ['accept', 'decline'],
    ],
    [
      'a shift to take',
      asked(may(marketplaceTransfer, 'take')),
      ['marketplace'],
      'Transfer offered on the marketplace',
      ['take'],
    ],
    [
      'a shortage',
      seenBy(false, openJson, [shortage]),
      ['marketplace'],
      'Transfer offered on the marketplace',
      ['take'],
    ],
    ['the wish to take it', asked({ ...leaving, types: ['assign'] }), ['administrative'], undefined, ['cancel']],
    [
      'several tasks',
      asked(may(massTransfer, 'accept', 'decline')),
      ['multiTransfer'],
      'Multiple transfer received',
      ['accept', 'decline'],
    ],
  ])('%s', (_, shift, variants, title, buttons) => {
    expect(getTradeVariants(shift)).toEqual(variants);
    expect(getTradeTitle(shift, ben)).toBe(title);
    expect(buttonsOf(shift)).toEqual(buttons);
  });

  test('who has several offers for a shift chooses among them, if the summary says so', () => {
    const shift = asked(may(transfer, 'accept', 'decline'), may(marketplaceTransfer, 'take'));
    expect(getTradeVariants(shift)).toEqual(['marketplace']);
    const summary = new ChangeRequestSummary({ accountChangeRequestCount: 2 });
    const summed = shift.set('changeRequestSummary', summary);
    expect(getTradeVariants(summed)).toEqual(['multiOffer']);
    expect(getMultiOfferLayout(summed)).toBe('types');
    expect(getTradeTitle(summed, ben)).toBe('Offers received for this shift');
  });
});

test('nothing is made up of a shift that is known by its summary alone', () => {
  const shift = own().set(
    'changeRequestSummary',
    new ChangeRequestSummary({ changeRequestCount: 2, types: ['mass', 'transfer'] }),
  );
  expect(shift.hasChangeRequests()).toBe(true);
  expect(getTradeVariants(shift)).toEqual([]);
});

test.each<[RequestJson['actions'], RequestJson, ChangeRequestAction[]]>([
  [['cancel'], exchange, ['cancel']],
  [['accept', 'cancel'], exchange, ['accept', 'decline']],
  [['accept', 'decline', 'cancel'], exchange, ['accept', 'decline', 'cancel']],
  [['propose'], marketplaceExchange, ['propose']],
  // Nothing is left to be declined.
  [[], processing, []],
])('the actions %j', (actions, request, buttons) => {
  const shift = own(may(request, ...actions));
  expect(buttonsOf(shift)).toEqual(buttons);
  const proposal = new ChangeRequestProposal({ initialShift: shift, actions });
  expect(filterActions(proposal, true)).toEqual(['cancel']);
});

test.each<[string, Schedule, boolean, boolean]>([
  ['a shift of one’s own', own(exchange), true, true],
  ['that of a colleague', asked(exchange), false, false],
  ['one that awaits approval', own(approval), false, false],
  ['one that was approved', own(transfer, processing), false, false],
  ['a mass transfer', own(massTransfer), false, false],
  ['a shift proposed for another', seenBy(true, wardJson, [exchangeAnswered]), false, true],
])('another offer of %s', (_, shift, isPossible, isPossibleUnrestricted) => {
  expect([canAddOffer(shift, false), canAddOffer(shift, true)]).toEqual([isPossible, isPossibleUnrestricted]);
});

test('a shift is put on the marketplace once, where there is one', () => {
  expect(getOfferWays(own(exchange, marketplaceTransfer), true)).toEqual(['trade', 'transfer']);
  const cards = [own(exchange), own(marketplaceTransfer)] as const;
  expect(getOfferWays(withAllRequests(cards[0], [...cards]), true)).toEqual(['trade', 'transfer']);
  // Proposed there, it isn't offered itself.
  const elsewhere = seenBy(true, wardJson, [{ ...marketplaceExchange, initiatedBy: cleoJson }]);
  expect(getOfferWays(elsewhere, true)).toEqual(['trade', 'transfer', 'marketplace']);
  expect(getOfferWays(elsewhere, false)).toEqual(['trade', 'transfer']);
});

test('an offer is answered by its own actions and has the other shift beside it', () => {
  const shift = own(marketplaceExchange);
  const [offer] = shift.changeRequests[0]?.propositions ?? [];
  const proposal = offer && ChangeRequestProposal.fromOffer(offer, shift);
  expect(proposal).toMatchObject({ id: 851, isMarketplace: true, state: undefined });
  expect([proposal?.isPending(), proposal?.canBeAccepted(), proposal?.wasInitiatedBy(ben)]).toEqual([true, true, true]);
  expect(proposal?.wasInitiatedBy(cleo)).toBe(false);
});
