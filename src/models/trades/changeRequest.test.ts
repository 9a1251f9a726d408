import type { ChangeRequest as RequestJson } from '../../../service/entities/shifts';
import { ana, ben, emergency } from '../examples';
import { ChangeRequest, type ChangeRequestAction } from './changeRequest';
import { nightJson, openJson, requestJson, triageJson, wardJson } from './examples';
import { parseChangeRequest, parseSchedule } from './parse';

const night = parseSchedule(nightJson);
const ward = parseSchedule(wardJson);

const kinds = [
  'isAnExchange',
  'isATransfer',
  'isATradeOrTransfer',
  'isMarketplace',
  'isShortageOnMarketplace',
  'isInAProposalState',
  'isWaitingForAcceptation',
  'isWaitingForAdminApproval',
  'canTakeAction',
] as const;

test.each<[keyof typeof requestJson, string, string | undefined, (typeof kinds)[number][]]>([
  ['transfer', 'transfer', 'transfer', ['isATransfer', 'isWaitingForAcceptation']],
  ['exchange', 'exchange', 'exchange', ['isAnExchange', 'isInAProposalState']],
  ['exchangeAnswered', 'exchange', 'exchange', ['isAnExchange', 'isWaitingForAcceptation', 'canTakeAction']],
  ['exchangeForWard', 'exchange', 'exchange', ['isAnExchange', 'isWaitingForAcceptation']],
  ['marketplaceTransfer', 'transfer', 'marketplace', ['isATransfer', 'isMarketplace', 'isInAProposalState']],
  ['marketplaceEither', 'either', 'marketplace', ['isATradeOrTransfer', 'isMarketplace', 'isInAProposalState']],
  ['marketplaceExchange', 'exchange', 'marketplace', ['isAnExchange', 'isMarketplace', 'isInAProposalState']],
  ['massTransfer', 'transfer', 'transfer', ['isATransfer', 'isWaitingForAcceptation']],
  ['approval', 'transfer', 'transfer', ['isATransfer', 'isWaitingForAdminApproval']],
  [
    'shortage',
    'transfer',
    'exchange',
    ['isMarketplace', 'isShortageOnMarketplace', 'isInAProposalState', 'canTakeAction'],
  ],
  ['leaving', 'transfer', undefined, ['isWaitingForAdminApproval']],
])('%s', (name, token, listedAs, expected) => {
  const request = parseChangeRequest(requestJson[name]);
  expect(kinds.filter((kind) => request[kind]())).toEqual(expected);
  expect(request.getTokenType()).toBe(token);
  expect(request.getMultiOfferType(night)).toBe(listedAs);
});

test.each<[ChangeRequestAction[], string[]]>([
  [[], ['isWaitingForOtherToTakeAction']],
  [['cancel'], ['isWaitingForOtherToTakeAction']],
  [['take'], ['canTakeAction', 'isWaitingForOtherToTakeAction']],
  [
    ['change_proposition', 'decline'],
    ['canTakeAction', 'canModify', 'isWaitingForOtherToTakeAction'],
  ],
  [
    ['accept', 'decline'],
    ['canTakeAction', 'canBeAccepted'],
  ],
  [
    ['propose', 'decline'],
    ['canTakeAction', 'canProposeAShiftInExchange'],
  ],
])('with the actions %j', (actions, expected) => {
  const request = new ChangeRequest({ actions });
  const rules = [
    'canTakeAction',
    'canModify',
    'canBeAccepted',
    'canProposeAShiftInExchange',
    'isWaitingForOtherToTakeAction',
  ] as const;
  expect(rules.filter((rule) => request[rule]())).toEqual(expected);
});

test('each shift of an exchange is the one given for the other', () => {
  const answered = parseChangeRequest(requestJson.exchangeAnswered);
  expect(answered.getShiftInExchangeFor(night)?.id).toBe(ward.id);
  expect(answered.getShiftInExchangeFor(ward)?.id).toBe(night.id);
  expect(parseChangeRequest(requestJson.exchange).getShiftInExchangeFor(night)).toBeUndefined();
  expect(parseChangeRequest(requestJson.massTransfer).getShiftInExchangeFor(night)).toBeUndefined();
});

test('the last word is with the one asked, in an exchange for a certain shift with its initiator', () => {
  const lastOf = (json: RequestJson) => parseChangeRequest(json).lastUserToTakeAction?.id;
  expect(lastOf(requestJson.transfer)).toBe(ben.id);
  expect(lastOf(requestJson.exchangeForWard)).toBe(ana.id);
  // The group's id could also be that of an account.
  expect(lastOf(requestJson.marketplaceTransfer)).toBeUndefined();
  const approval = parseChangeRequest(requestJson.approval);
  expect([night, ward].map((shift) => approval.hasShiftOwnerAcceptedTheTrade(shift))).toEqual([false, true]);
  const toGroup = parseChangeRequest({ ...requestJson.shortage, state: 'approval' });
  expect(toGroup.hasShiftOwnerAcceptedTheTrade(parseSchedule(openJson))).toBe(false);
});

test('offers and propositions are answered by their own ids, or else by that of the request', () => {
  const { offer, propositions } = parseChangeRequest(requestJson.exchangeAnswered);
  expect([offer?.id, propositions[0]?.id]).toEqual([81, 81]);
  expect(parseChangeRequest(requestJson.marketplaceExchange).propositions.map(({ id }) => id)).toEqual([851, 852]);
});

test('the shifts of a request belong to its group', () => {
  const { group, ...task } = triageJson;
  const { offer } = parseChangeRequest({ ...requestJson.transfer, offer: { ...requestJson.transfer.offer, task } });
  expect(offer?.task?.group?.id).toBe(emergency.id);
  expect(offer?.isInitiatedBy(ana)).toBe(true);
});

test('the propositions on a marketplace offer become requests, and what others asked of an account can be left out', () => {
  const requests = [requestJson.marketplaceTransfer, requestJson.marketplaceExchange, requestJson.exchangeForWard].map(
    parseChangeRequest,
  );
  const idsFor = (account?: typeof ana) =>
    ChangeRequest.parsePropositionsAsChangeRequests(requests, account).map(({ id }) => id);
  expect(idsFor()).toEqual([83, 851, 852, 82]);
  expect(idsFor(ana)).toEqual([83, 851, 852, 82]);
  expect(idsFor(ben)).toEqual([83, 851, 852]);
  const [, first] = ChangeRequest.parsePropositionsAsChangeRequests(requests);
  expect(first?.actions).toEqual(['accept', 'decline']);
  expect(first?.getProposedTask()?.id).toBe(ward.id);
});

test.each([
  ['Family event', 'Family event'],
  [{ text: 'Family event' }, 'Family event'],
  [{ text: null }, undefined],
])('reads the comment %j', (comment, text) => {
  expect(parseChangeRequest({ ...requestJson.transfer, comment }).comment).toBe(text);
});
