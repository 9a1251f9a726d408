/*
 * Checks what a shift says about its trades, on shifts parsed from the example JSON, so that the
 * parsers are tested along with the rules. A table runs one list of yes-or-no methods over many
 * mixes of requests; the tests after it look at single answers, previews, lists of requests and
 * shifts made from tasks. The same request is often read from both sides, from the night that Ana
 * offers and from the ward that Ben proposes, because the answers depend on which shift holds it.
 */
import type { ChangeRequest as RequestJson, ShiftPreview } from '../../../service/entities/shifts';
import { ana, cardiologyJson, cleo, emergencyJson } from '../examples';
import { Task } from '../task';
import { clinicJson, detailOf, nightJson, openJson, requestJson, triageJson, wardJson } from './examples';
import { parseMarketplace, parsePendingChangeRequests, parsePreview, parseSchedule } from './parse';
import { Schedule } from './schedule';

const { transfer, exchange, exchangeAnswered, exchangeForWard, marketplaceTransfer, marketplaceExchange } = requestJson;
const { marketplaceEither, massTransfer, approval, shortage, leaving } = requestJson;

/** Ana's night with these requests, as she sees it. */
const night = (...requests: RequestJson[]) => parseSchedule(detailOf(nightJson, ...requests));
/** Ben's shift, which he proposed in these requests. */
const ward = (...requests: RequestJson[]) => parseSchedule(detailOf(wardJson, ...requests));

/**
 * The order counts: the expected lists below must name their rules in this order, since filter
 * keeps it and toEqual compares by position.
 */
const rules = [
  'isMultiTransfer',
  'isMarketplace',
  'isMarketplaceProposition',
  'hasTransferTradeRequests',
  'hasExchangeTradeRequests',
  'isUnassigned',
  'canHaveResponse',
  'isAvailableForExchange',
  'isWaitingForAdminApproval',
  'canAcceptAChangeRequest',
  'isHavingManyChangeRequests',
  'isMultiExchangeOnly',
  'isMultiMarketplaceProposition',
  'hasOnlyExchangesWithChosenTaskAndPropositionInitiatedByAnotherAccount',
  'isMultiExchangeWithoutChosenTaskInitiatedByAnotherAccount',
  'areAllChangeRequestsOfSameType',
] as const;
/**
 * Taken from the list itself, so a misspelt rule in the table does not compile.
 */
type Rule = (typeof rules)[number];

// A row names all the rules that hold, so a rule left out is expected to be false. Without
// requests the rules built on every() hold, as there is nothing to break them. The offer for an
// exchange or a transfer counts as an exchange and not as a transfer, though its types name both.
// The wish to leave is neither, so areAllChangeRequestsOfSameType is false for it even alone.
test.each<[string, Schedule, Rule[]]>([
  [
    'nothing',
    night(),
    [
      'isAvailableForExchange',
      'hasOnlyExchangesWithChosenTaskAndPropositionInitiatedByAnotherAccount',
      'areAllChangeRequestsOfSameType',
    ],
  ],
  ['a transfer', night(transfer), ['hasTransferTradeRequests', 'areAllChangeRequestsOfSameType']],
  ['an exchange', night(exchange), ['hasExchangeTradeRequests', 'canHaveResponse', 'areAllChangeRequestsOfSameType']],
  [
    'an exchange with a shift in return',
    night(exchangeAnswered),
    ['hasExchangeTradeRequests', 'canHaveResponse', 'canAcceptAChangeRequest', 'areAllChangeRequestsOfSameType'],
  ],
  [
    'an exchange for a certain shift, seen from the night',
    night(exchangeForWard),
    ['hasExchangeTradeRequests', 'areAllChangeRequestsOfSameType'],
  ],
  [
    'an exchange for a certain shift, seen from that shift',
    ward(exchangeForWard),
    [
      'hasExchangeTradeRequests',
      'canHaveResponse',
      'hasOnlyExchangesWithChosenTaskAndPropositionInitiatedByAnotherAccount',
      'areAllChangeRequestsOfSameType',
    ],
  ],
  [
    'a transfer and an exchange',
    night(transfer, exchange),
    ['hasTransferTradeRequests', 'hasExchangeTradeRequests', 'canHaveResponse', 'isHavingManyChangeRequests'],
  ],
  [
    'two exchanges',
    night(exchange, exchangeAnswered),
    [
      'hasExchangeTradeRequests',
      'canHaveResponse',
      'canAcceptAChangeRequest',
      'isHavingManyChangeRequests',
      'isMultiExchangeOnly',
      'areAllChangeRequestsOfSameType',
    ],
  ],
  [
    'a marketplace offer for an exchange or a transfer',
    night(marketplaceEither),
    ['isMarketplace', 'hasExchangeTradeRequests', 'canHaveResponse', 'areAllChangeRequestsOfSameType'],
  ],
  [
    'a marketplace offer and an exchange',
    night(marketplaceTransfer, exchange),
    [
      'isMarketplace',
      'hasTransferTradeRequests',
      'hasExchangeTradeRequests',
      'canHaveResponse',
      'isHavingManyChangeRequests',
    ],
  ],
  [
    'two marketplace offers on which it was proposed',
    ward(marketplaceExchange, { ...marketplaceExchange, id: 90 }),
    [
      'isMarketplace',
      'isMarketplaceProposition',
      'hasExchangeTradeRequests',
      'isHavingManyChangeRequests',
      'isMultiExchangeOnly',
      'isMultiMarketplaceProposition',
      'isMultiExchangeWithoutChosenTaskInitiatedByAnotherAccount',
      'areAllChangeRequestsOfSameType',
    ],
  ],
  [
    'a mass transfer',
    night(massTransfer),
    ['isMultiTransfer', 'hasTransferTradeRequests', 'areAllChangeRequestsOfSameType'],
  ],
  [
    'a transfer that awaits approval',
    night(approval),
    ['hasTransferTradeRequests', 'isWaitingForAdminApproval', 'areAllChangeRequestsOfSameType'],
  ],
  ['the wish to leave it', night(leaving), ['isUnassigned', 'isWaitingForAdminApproval']],
  ['a shortage', parseSchedule(detailOf(openJson, shortage)), ['isMarketplace']],
])('a shift with %s', (_, shift, expected) => {
  // The call goes through the shift, which binds this, and passes no argument.
  expect(rules.filter((rule) => shift[rule]())).toEqual(expected);
});

test('tells an offer of its holder on the marketplace from those on which it was proposed', () => {
  const areAllPropositions = (shift: Schedule) => shift.areMarketplaceChangeRequestsAllPropositions();
  // Ana started the marketplace offer and holds the night, so the offer is the holder's own. The
  // ward is held by Ben, so there the offer is one on which it was proposed.
  expect(areAllPropositions(night(exchange, marketplaceTransfer))).toBe(false);
  expect(areAllPropositions(ward(exchange, marketplaceExchange))).toBe(true);
  // True for want of a marketplace request: the method only denies that the holder has such an
  // offer.
  expect(areAllPropositions(night(exchange))).toBe(true);
});

/**
 * Has a summary and no changeRequests, so the answers must come from the summary.
 */
const preview: ShiftPreview = {
  ...nightJson,
  isOverlapping: false,
  changeRequestSummary: {
    changeRequestCount: 2,
    accountChangeRequestCount: 2,
    types: ['marketplace', 'exchange'],
    state: 'marketplace_proposal',
    owner: true,
    isProposition: false,
    offerCount: 1,
    propositionCount: 0,
  },
};

test('a preview answers from its summary', () => {
  const shift = parsePreview(preview);
  expect(shift.isMarketplace()).toBe(true);
  // Looks into the requests themselves, which a preview lacks, so it is false whatever the summary
  // says.
  expect(shift.isMarketplaceProposition()).toBe(false);
  // The night is transferable, but the 2 requests counted in the summary are enough to rule it
  // out.
  expect(shift.isAvailableForExchange()).toBe(false);
  expect(shift.getChangeRequestsShifts()).toEqual([shift]);
});

test('a preview is pending for whoever is not on the side of its holder, and of several kinds without types', () => {
  // Taking types out leaves the key absent, which together with a count of 2 means several kinds.
  const { types, ...mixed } = { ...preview.changeRequestSummary, owner: false };
  const shift = parsePreview({ ...preview, changeRequestSummary: mixed });
  expect([shift.isPending(), shift.isMultiOfferTypes, shift.isMarketplace()]).toEqual([true, true, false]);
  expect([parsePreview(preview).isPending(), parsePreview(preview).isMultiOfferTypes]).toEqual([false, false]);
  // isPending needs a summary: without one it is false, even for a full shift with a request.
  expect(parsePreview({ ...preview, changeRequestSummary: undefined }).isPending()).toBe(false);
  expect(night(transfer).isPending()).toBe(false);
});

test('the hours may be changed where the group or the shift allows it', () => {
  expect(night().canEditMoments()).toBe(false);
  expect(parseSchedule({ ...nightJson, allowCustomMoments: true }).canEditMoments()).toBe(true);
  // Either ground is enough: allowCustomMoments is false here, and the permission of the group
  // decides.
  const group = { ...emergencyJson, permissions: ['edit_assignments'] };
  expect(parseSchedule({ ...nightJson, group }).canEditMoments()).toBe(true);
});

test('counts the trainees by kind', () => {
  const residents = [{ type: 'r2' }, null, { type: 'r1' }, { type: 'r2' }];
  // Kinds come in the order in which they are first met, so R2 stands before R1. The null entry
  // has to be dropped in parsing, since counting reads the type of each entry.
  expect(parseSchedule({ ...nightJson, residents }).displayResidentsPreview()).toBe('2R2, 1R1');
  expect(night().displayResidentsPreview()).toBe('');
});

test('knows the shifts and people of a mass transfer', () => {
  const shift = night(massTransfer);
  expect(shift.offerTasks.map(({ id }) => id)).toEqual([nightJson.id, clinicJson.id]);
  expect(shift.offeredTasksAccount?.id).toBe(ana.id);
  expect(shift.hasChangeRequestsInitiatedBy(ana)).toBe(true);
  // A name is shown because the recipient is an account; a group would give an empty string.
  expect(shift.displayTradeRecipientName()).toBe('Ben Holt');
});

test('names the other shift of the trade', () => {
  // The night, 501, is itself on offer, so the answer is the shift proposed for it, 640. The ward
  // is not the offered shift, so its answer is the offered one, 501.
  expect(night(exchangeAnswered).scheduleEventIdOfTask).toBe(wardJson.id);
  expect(ward(exchangeAnswered).scheduleEventIdOfTask).toBe(nightJson.id);
  expect([night(exchangeAnswered).isProposition, ward(exchangeAnswered).isProposition]).toEqual([false, true]);
  // Nothing was proposed, so the offered shift is the fallback, here the night itself. A mass
  // transfer has tasks but no single task, hence undefined.
  expect(night(transfer).scheduleEventIdOfTask).toBe(nightJson.id);
  expect(night(massTransfer).scheduleEventIdOfTask).toBeUndefined();
});

test('the task on offer is the other one where the holder was asked for a certain shift', () => {
  // This takes both the chosen_task type and isOwner, which nightJson has. Without the type the
  // offered night is returned, as the next case shows.
  expect(night(exchangeForWard).offerTask?.id).toBe(wardJson.id);
  expect(night(exchangeAnswered).offerTask?.id).toBe(nightJson.id);
  // With several requests the result is a request and not a shift: the first that the holder
  // started, so the id is 80, that of the transfer.
  expect(night(transfer, exchange).offerTask?.id).toBe(transfer.id);
  expect(night().offerTask).toBeUndefined();
});

test('lists what stands against the shift in each trade', () => {
  // The transfer has no propositions and adds nothing to the two of the marketplace offer.
  expect(
    night(marketplaceExchange, transfer)
      .allChangeRequestsPropositions()
      .map(({ task }) => task?.id),
  ).toEqual([wardJson.id, triageJson.id]);
  // The ward is the proposition itself, so the offer takes its place and the night stands against
  // it.
  expect(
    ward(exchangeAnswered)
      .allChangeRequestsPropositions()
      .map(({ task }) => task?.id),
  ).toEqual([nightJson.id]);
  expect(night(marketplaceExchange).countMarketplaceProposedShift()).toBe(2);
  // No propositions give undefined rather than 0.
  expect(night(marketplaceTransfer).countMarketplaceProposedShift()).toBeUndefined();
});

test('groups its requests by kind in the order of the service', () => {
  // Pairs make the order of the kinds count, which toEqual would ignore between the keys of plain
  // objects.
  const idsOf = (shift: Schedule, skip?: boolean) =>
    Object.entries(shift.changeRequestsGrouped(skip)).map(([type, requests]) => [type, requests.map(({ id }) => id)]);
  // The approval, 87, comes last but joins the transfers, since a kind takes its place from its
  // first request. The wish to leave, 89, has no kind to be listed under and is absent.
  expect(idsOf(night(transfer, exchange, marketplaceTransfer, leaving, approval))).toEqual([
    ['transfer', [80, 87]],
    ['exchange', [81]],
    ['marketplace', [83]],
  ]);
  // The flag skips 82, which asks for this certain shift. The marketplace offer is listed as an
  // exchange, since the ward is only a proposition on it.
  expect(idsOf(ward(exchangeForWard, marketplaceExchange), true)).toEqual([['exchange', [85]]]);
});

test('every shift that a trade can change is named once', () => {
  const ids = (shift: Schedule) => shift.getChangeRequestsShifts().map(({ id }) => id);
  // Both requests offer the night and propose the ward, yet each is named once, because shifts are
  // collected by id.
  expect(ids(ward(exchangeAnswered, exchangeForWard))).toEqual([wardJson.id, nightJson.id]);
  // Only the first proposition of a request is taken, so the triage, 641, is not in the list.
  expect(ids(night(massTransfer, marketplaceExchange))).toEqual([nightJson.id, clinicJson.id, wardJson.id]);
});

test('a pending request is shown as the shift that it offers, a mass transfer as its first', () => {
  // Silences console.warn while a request without an offer is read.
  jest.spyOn(console, 'warn').mockImplementation();
  const { offer, ...unreadable } = transfer;
  const inCardiology = { ...transfer, group: cardiologyJson };
  const shifts = parsePendingChangeRequests([inCardiology, unreadable, massTransfer]);
  // Three requests give two shifts, as the one without an offer is left out. The first is shown in
  // cardiology, the group of its request, though the night itself is in emergency.
  expect(shifts.map(({ id, account, group }) => [id, account?.id, group?.id])).toEqual([
    [nightJson.id, ana.id, cardiologyJson.id],
    [nightJson.id, ana.id, emergencyJson.id],
  ]);
  expect(shifts[0]?.changeRequests.map(({ id }) => id)).toEqual([transfer.id]);
});

test('a marketplace offer is shown as the shift that it offers', () => {
  const shift = parseMarketplace({ ...marketplaceExchange, comment: 'Family event' });
  expect(shift).toMatchObject({ id: nightJson.id, name: 'Night', comment: '' });
  expect(shift.changeRequests.map(({ id, comment }) => [id, comment])).toEqual([[85, 'Family event']]);
  // The holder comes from the task on offer; Cleo has only proposed a shift on it.
  expect([ana, cleo].map((account) => shift.isAssignedTo(account))).toEqual([true, false]);
});

test.each([undefined, null])('a shift whose lists are %s has no requests and no trainees', (list) => {
  const lists = { changeRequests: list as never, residents: list as never };
  // The second shift starts with a request, so an empty result shows that merge replaced the list
  // and did not keep the old one.
  for (const shift of [new Schedule(lists), night(transfer).merge(lists)]) {
    expect([shift.hasChangeRequests(), shift.displayResidentsPreview()]).toEqual([false, '']);
  }
});

test('the shift of a notification is found by its task, that of a mass transfer by the event of the first', () => {
  // Both tasks get the id 7, so a result of 501 can only come from the event.
  const tasks = [nightJson, clinicJson].map((shift) => Task.parse({ ...shift, id: 7, schedule_event_id: shift.id }));
  expect(Schedule.fromTasks(tasks)).toMatchObject({ id: nightJson.id, name: 'Night', changeRequests: [] });
  expect(Schedule.fromTasks([])).toBeUndefined();
  // fromTask keeps the id of the task; it is fromTasks that puts the id of the event in its place.
  expect(tasks[0] && Schedule.fromTask(tasks[0]).id).toBe(7);
});
