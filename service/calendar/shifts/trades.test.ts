/*
 * Runs whole trades against a test service over its routes, as the people who take part in them.
 * The tests share one service, whose data and clock are set back before each test, so they can
 * change shifts freely and don't depend on their order. Helpers find shifts by person and start,
 * read the requests on them, answer these and collect notices. Dates, ids and counts in the tests
 * rest on the data that the reset brings back.
 */
import type { CalendarEvents } from '../../entities/calendar';
import type { ShiftPreview } from '../../entities/shifts';
import { startTestService, type TestService } from '../../testing/client';

let service: TestService;
beforeAll(async () => {
  // Started once for all tests; the reset below is what separates them.
  service = await startTestService();
});
// The clock is put at 09:00 on 1 June, at -04:00. Whether a shift is over, and so can be traded,
// follows from this moment.
beforeEach(() => service.ask('POST test/reset', { now: '2026-06-01T09:00:00-04:00' }));
afterAll(() => service.close());

type Person = Awaited<ReturnType<TestService['as']>>;

/**
 * Five weeks from the day of the reset unless a test asks for others. Anything outside the range
 * is missing from the result, so tests about May or late July pass their own days.
 */
const calendar = async (person: Person, days = 'startDate=2026-06-01&endDate=2026-07-05'): Promise<CalendarEvents> =>
  (await person.ask(`GET api/v2.2/schedule_events/?${days}`)).body.events;

/** What somebody holds that begins then, as in "06-06T08". */
async function shiftAt(person: Person, start: string): Promise<ShiftPreview | undefined> {
  // The calendar shows colleagues' shifts as well, hence the comparison of the account. The start
  // is matched as text in local time, so "06-06T08" finds 08:00 on 6 June.
  const { schedules } = await calendar(person);
  return schedules.find((shift) => shift.account?.id === person.id && shift.startTime.startsWith(`2026-${start}`));
}

/**
 * The result depends on who asks: a holder sees all propositions for a shift, somebody who made
 * one sees just that one.
 */
const requestsOn = async (person: Person, shift?: { id?: number }) =>
  (await person.ask(`GET api/v2.2/schedule_events/${shift?.id}`)).body.changeRequests;

/**
 * Who answers is decided by the signed-in person; the handler doesn't read the account id in the
 * body.
 */
const answer = (person: Person, id: number, action: string) =>
  person.ask(`PATCH api/v2/change_requests/${id}`, { action, for_account_id: person.id });

/**
 * The kinds of notice that somebody has about one request. By default these are the ones that
 * still wait for something; finished ones turn up with "&logs=true". The large page keeps the
 * wanted notice from falling on a later one.
 */
const noticesOf = async (person: Person, id: number, logs = '') =>
  (await person.ask(`GET api/v2/notifications?per_page=200${logs}`)).body.data.notifications
    .filter((notice: { topic: { changeRequestId?: number } }) => notice.topic.changeRequestId === id)
    .map((notice: { kind: string }) => notice.kind);

// Ann is asked for an exchange, proposes a shift of hers, and Ada accepts. The state goes from
// exchange_proposal to acceptance to completed.
test('an exchange goes from side to side until the shifts change hands', async () => {
  const [ada, ann] = [await service.as('ada.moreau'), await service.as('ann.lee')];
  const offered = await shiftAt(ada, '06-08T08');
  // Requests without actions are left out, which leaves the one that Ann herself can answer.
  const [request] = (await requestsOn(ann, offered)).filter(
    (candidate: { actions: string[] }) => candidate.actions.length,
  );
  expect(request).toMatchObject({ types: ['exchange'], state: 'exchange_proposal', actions: ['propose', 'decline'] });

  // What Ann gives in return must be in the same group and not be part of another request. The
  // range begins on 9 June, after the offered shift.
  const given = (await calendar(ann, 'startDate=2026-06-09&endDate=2026-07-05')).schedules.find(
    (shift) => shift.account?.id === ann.id && shift.group.acronym === 'CARD' && !shift.changeRequestSummary,
  );
  await ann.ask(`PATCH api/v2/change_requests/${request.id}/schedule_events/${given?.id}`);
  expect(await noticesOf(ada, request.id)).toEqual(['exchange_to_accept']);
  // The request is now found from Ann's own shift too, and until Ada decides Ann can still propose
  // another one.
  const [seenByAnn] = await requestsOn(ann, given);
  expect(seenByAnn).toMatchObject({ id: request.id, state: 'acceptance', actions: ['change_proposition', 'decline'] });

  const { body } = await answer(ada, request.id, 'accept');
  expect(body).toMatchObject({ id: request.id, state: 'completed', type: 'exchange', executed: true });
  const holderOf = async (shift?: ShiftPreview) =>
    (await ada.ask(`GET api/v2.2/schedule_events/${shift?.id}`)).body.account.id;
  // The holders have crossed over: the offered shift belongs to account 2, Ann, and the one given
  // in return to 101, Ada.
  expect([await holderOf(offered), await holderOf(given)]).toEqual([2, 101]);
  // The same shift was offered to two others.
  expect(await requestsOn(ada, offered)).toEqual([]);
  // Once the exchange is done nothing is left to do for either side, and both find it in their
  // logs.
  for (const person of [ada, ann]) {
    expect(await noticesOf(person, request.id)).toEqual([]);
    expect(await noticesOf(person, request.id, '&logs=true')).toEqual(['exchange_completed']);
  }
  // The request still exists, so a second answer is forbidden rather than not found.
  expect((await answer(ada, request.id, 'accept')).status).toBe(403);
});

// Here acceptance isn't the end: the state goes to approval, and the administrator has to approve
// and then process before the exchange is executed.
test('where trades are approved, an administrator approves and processes an exchange', async () => {
  const [ada, alma, ines] = [
    await service.as('ada.moreau'),
    await service.as('alma.rivard'),
    await service.as('ines.caron'),
  ];
  const shift = await shiftAt(ada, '06-10T08');
  const [request] = await requestsOn(ada, shift);
  expect((await answer(ada, request.id, 'accept')).body).toMatchObject({ state: 'approval', executed: false });
  expect(await noticesOf(ines, request.id)).toEqual(['exchange_to_approve']);
  // Alma is the other side of this exchange, and being a party doesn't allow her to approve it.
  expect((await answer(alma, request.id, 'approve')).status).toBe(403);
  await answer(ines, request.id, 'approve');
  // The notice to approve has given way to one to process, so at no point does Ines have both.
  expect(await noticesOf(ines, request.id)).toEqual(['exchange_to_process']);
  expect((await answer(ines, request.id, 'process')).body).toMatchObject({ state: 'completed', executed: true });
  expect(await shiftAt(alma, '06-10T08')).toMatchObject({ id: shift?.id });
});

test('the first to take an offer from the marketplace has it', async () => {
  const [ada, luc] = [await service.as('ada.moreau'), await service.as('luc.gagnon')];
  const market = async (person: Person) => (await person.ask('GET api/v2.2/marketplace?per_page=50')).body.marketplaces;
  // Noted before Ada takes anything, so that an offer can be chosen that was open to Luc as well.
  // Otherwise his refusal at the end would prove nothing about being second.
  const forLuc = (await market(luc)).map(({ id }: { id: number }) => id);
  // The group matters too: in CARD a taken offer is executed at once, while EMERG would wait for
  // approval.
  const offer = (await market(ada)).find(
    ({ id, actions, group }: { id: number; actions: string[]; group: { acronym: string } }) =>
      actions.includes('take') && group.acronym === 'CARD' && forLuc.includes(id),
  );
  expect((await answer(ada, offer.id, 'take')).body).toMatchObject({ isMarketplace: true, executed: true });
  const { body } = await ada.ask('GET api/v2/notifications?logs=true');
  // The log has to begin with this transfer, and it names Ada, who took the offer, as the one who
  // initiated it.
  expect(body.data.notifications[0]).toMatchObject({ kind: 'transfer_completed', initiatedBy: { id: ada.id } });
  // Too late is forbidden, while an id that belongs to no request isn't found.
  expect((await answer(luc, offer.id, 'take')).status).toBe(403);
  expect((await answer(luc, 1, 'take')).status).toBe(404);
  // What remains of the offers in the test data after one is taken; adding offers for Ada there
  // changes this number.
  expect((await market(ada)).length).toBe(24);
  expect((await calendar(ada)).schedules.map(({ id }) => id)).toContain(offer.offer.task.id);
});

/** Tasks of somebody in that group that nobody has asked for. */
async function freeTasks(person: Person, group: string, count: number): Promise<number[]> {
  // The range begins a day after the clock's, which keeps out shifts that are already over.
  const { schedules } = await calendar(person, 'startDate=2026-06-02&endDate=2026-07-25');
  const free = schedules.filter(
    (shift) => shift.account?.id === person.id && shift.group.acronym === group && !shift.changeRequestSummary,
  );
  // Gives fewer than asked for if the person doesn't have that many.
  return free.slice(0, count).map(({ id }) => id);
}

test('a planner gives away several tasks of a colleague at once', async () => {
  const [ada, ann, ines] = [
    await service.as('ada.moreau'),
    await service.as('ann.lee'),
    await service.as('ines.caron'),
  ];
  const tasks = await freeTasks(ann, 'CARD', 2);
  // The receiver is Ada each time; who offers and which tasks are offered vary.
  const offer = (person: Person, ids: number[]) =>
    person.ask('POST api/v2/change_requests/mass', { schedule_event_ids: ids, to_account_ids: [ada.id] });
  // Omar may not give away Ann's tasks, as he neither holds them nor plans for the group.
  expect((await offer(await service.as('omar.diaz'), tasks)).status).toBe(403);
  // Two tasks of Ann's together with one of Ada's are refused as a whole. The next request, with
  // Ann's two alone, goes through.
  expect((await offer(ines, [...tasks, ...(await freeTasks(ada, 'CARD', 1))])).status).toBe(403);
  expect((await offer(ines, tasks)).status).toBe(204);

  const [request] = await requestsOn(ada, { id: tasks[0] });
  // The request keeps apart who made it and whose tasks they are: initiated by Ines, offered from
  // Ann.
  expect(request).toMatchObject({
    types: ['mass', 'transfer'],
    actions: ['accept', 'decline'],
    initiatedBy: { id: ines.id },
    offer: { from: { account: { id: ann.id } }, tasks: tasks.map((id) => ({ id })) },
  });
  // One answer moves both tasks, as they belong to a single request.
  expect((await answer(ada, request.id, 'accept')).body).toMatchObject({ executed: true });
  for (const id of tasks) {
    expect((await ada.ask(`GET api/v2.2/schedule_events/${id}`)).body.account.id).toBe(ada.id);
  }
});

test('whose tasks a planner gives away can take them back, one or all', async () => {
  const [ann, ines] = [await service.as('ann.lee'), await service.as('ines.caron')];
  const tasks = await freeTasks(ann, 'CARD', 2);
  // Without receivers the tasks go to the marketplace.
  await ines.ask('POST api/v2/change_requests/mass', { schedule_event_ids: tasks });
  const [{ id, offer }] = await requestsOn(ann, { id: tasks[0] });
  // Takes back one task by its requirement. The request itself lives on with the other task, which
  // is why it can still be cancelled afterwards.
  await ann.ask(`DELETE api/v2/change_requests/mass?requirement_id=${offer.tasks[0].requirementId}`);
  expect(await requestsOn(ann, { id: tasks[0] })).toEqual([]);
  // Ann may cancel although Ines made the request, since the tasks are Ann's.
  expect((await answer(ann, id, 'cancel')).status).toBe(200);
  expect(await requestsOn(ann, { id: tasks[1] })).toEqual([]);
});

test('who is asked for several tasks reads of those that are still offered', async () => {
  const [ada, ann] = [await service.as('ada.moreau'), await service.as('ann.lee')];
  const shift = await shiftAt(ada, '06-16T08');
  // Three tasks are offered to Ann in one request, and the first of them is removed next.
  const [{ id, offer }] = await requestsOn(ann, shift);
  await ada.ask(`DELETE api/v2/change_requests/mass?requirement_id=${offer.tasks[0].requirementId}`);
  const { body } = await ann.ask('GET api/v2/notifications?per_page=200');
  const { topic } = body.data.notifications.find(
    (notice: { topic: { changeRequestId?: number } }) => notice.topic.changeRequestId === id,
  );
  // The notice was there before the removal, yet it lists just the second and third task. Its
  // content has to follow the request and not stay as first sent.
  expect(topic.tasks.map((task: { id: number }) => task.id)).toEqual([offer.tasks[1].id, offer.tasks[2].id]);
});

test('tasks taken from the marketplace stay together, and the first of two administrators decides', async () => {
  const [ada, alma] = [await service.as('ada.moreau'), await service.as('alma.rivard')];
  const [ines, lea] = [await service.as('ines.caron'), await service.as('lea.okafor')];
  // In EMERG trades need approval, which gives the administrators something to decide.
  const tasks = await freeTasks(alma, 'EMERG', 2);
  await alma.ask('POST api/v2/change_requests/mass', { schedule_event_ids: tasks });
  const [request] = await requestsOn(ada, { id: tasks[0] });
  // Taking one offer of two tasks moves the whole request on to approval; Ada doesn't hold them
  // yet.
  expect((await answer(ada, request.id, 'take')).body).toMatchObject({ state: 'approval', isMarketplace: true });
  const { requirementId } = request.offer.tasks[0];
  // From the moment somebody has taken the tasks, the one who offered them can no longer remove
  // one.
  expect((await alma.ask(`DELETE api/v2/change_requests/mass?requirement_id=${requirementId}`)).status).toBe(403);
  for (const person of [ines, lea]) expect(await noticesOf(person, request.id)).toEqual(['transfer_to_approve']);
  // A transfer is completed by the approval itself. An exchange, as tested above, needs a further
  // step to process it.
  expect((await answer(lea, request.id, 'approve')).body).toMatchObject({ state: 'completed' });
  // The decision of one administrator clears the notice of the other, whose late answer is then
  // refused.
  expect(await noticesOf(ines, request.id)).toEqual([]);
  expect((await answer(ines, request.id, 'decline')).status).toBe(403);
});

test('of competing propositions one is accepted, and the others are told', async () => {
  const [ada, omar, igor] = [
    await service.as('ada.moreau'),
    await service.as('omar.diaz'),
    await service.as('igor.falk'),
  ];
  const shift = await shiftAt(ada, '06-13T08');
  const [request] = await requestsOn(ada, shift);
  // Propositions have ids of their own and are accepted or cancelled by these, not by the id of
  // the offer they respond to.
  const [first, second] = request.propositions;
  // Nobody but the holder sees what others propose.
  expect((await requestsOn(igor, shift))[0].propositions).toMatchObject([{ id: second.id, actions: ['cancel'] }]);
  await answer(ada, first.id, 'accept');
  // The first proposition was Omar's, so the shift is now his.
  expect(await shiftAt(omar, '06-13T08')).toMatchObject({ id: shift?.id });
  // Igor never got an answer to his own proposition; that the other was accepted cancels it and
  // leaves a notice in his log.
  expect(await noticesOf(igor, second.id, '&logs=true')).toEqual(['marketplace_cancelled']);
  expect((await answer(ada, second.id, 'accept')).status).toBe(403);
});

test('several offers are made or withdrawn together, or none of them', async () => {
  const ada = await service.as('ada.moreau');
  // One shift without requests, to see that a failed offer leaves nothing behind, and one with
  // several, to withdraw them.
  const [free, offered] = [await shiftAt(ada, '06-04T16'), await shiftAt(ada, '06-07T08')];
  const offerTo = (...receivers: number[]) =>
    ada.ask('POST api/v2/change_requests', {
      schedule_event_id: free?.id,
      offer_types: ['transfer'],
      change_request_type: 'transfer',
      to_account_ids: receivers,
    });
  // A nurse isn't qualified.
  expect((await offerTo(3, 104)).status).toBe(400);
  // Account 3 alone would have come first in the list, but it has received no offer either.
  expect(await requestsOn(ada, free)).toEqual([]);

  const ids = async () => (await requestsOn(ada, offered)).map(({ id }: { id: number }) => id);
  const [first, ...others] = await ids();
  const withdraw = (change_request_ids: number[]) =>
    ada.ask('PATCH api/v2/change_requests/multiple', { action: 'cancel', change_request_ids });
  // Cancelled ahead of time, to serve as the one that can't be withdrawn again.
  await answer(ada, first, 'cancel');
  // The cancelled request stands last on purpose: if requests were withdrawn one by one, the
  // others would be gone before the refusal.
  expect((await withdraw([...others, first])).status).toBe(403);
  expect(await ids()).toEqual(others);
  expect((await withdraw(others)).status).toBe(204);
  expect(await ids()).toEqual([]);
});

test('a shift that is over can neither be offered nor proposed in return', async () => {
  const [ada, ann] = [await service.as('ada.moreau'), await service.as('ann.lee')];
  // Days before the clock's 1 June, as the default range would not reach them.
  const { schedules } = await calendar(ada, 'startDate=2026-05-20&endDate=2026-05-31');
  const past = schedules.find((shift) => shift.account?.id === ada.id && shift.group.acronym === 'CARD');
  expect(past).toMatchObject({ transferable: false });
  const offer = { offer_types: ['transfer'], change_request_type: 'transfer', to_account_ids: [ann.id] };
  const offered = await ada.ask('POST api/v2/change_requests', { schedule_event_id: past?.id, ...offer });
  expect(offered.status).toBe(403);
  // An open request on a shift of Ann's, to which Ada can respond with a shift of hers.
  const wish = (await requestsOn(ada, await shiftAt(ann, '06-15T16')))[0];
  expect(wish.actions).toContain('propose');
  const path = `api/v2/change_requests/${wish.id}/schedule_events`;
  // A shift that is over is forbidden as an offer but invalid as a proposition, so the two routes
  // answer with 403 and 400.
  expect((await ada.ask(`PATCH ${path}/${past?.id}`)).status).toBe(400);
  // The same request takes a shift that is still to come, which shows that the refusal was due to
  // the shift and not to the request.
  expect((await ada.ask(`PATCH ${path}/${(await shiftAt(ada, '06-04T16'))?.id}`)).status).toBe(204);
});

test('what both sides have agreed on can’t be withdrawn', async () => {
  const ada = await service.as('ada.moreau');
  const shift = await shiftAt(ada, '06-11T08');
  const [agreed] = await requestsOn(ada, shift);
  // Makes sure that the data has a request that both sides accepted; for one still open the
  // refusal below would mean something else.
  expect(agreed.state).toBe('approval');
  const body = { action: 'cancel', change_request_ids: [agreed.id] };
  expect((await ada.ask('PATCH api/v2/change_requests/multiple', body)).status).toBe(403);
});

test('a part of a shift can be given away', async () => {
  const [ada, omar] = [await service.as('ada.moreau'), await service.as('omar.diaz')];
  // Ada's shift lasts from 08:00 to 16:00 at -04:00, which is 12:00 to 20:00 in the UTC times that
  // are sent below.
  const shift = await shiftAt(ada, '06-02T08');
  const offer = (start: string, end: string) =>
    ada.ask('POST api/v2/change_requests', {
      schedule_event_id: shift?.id,
      offer_types: ['transfer'],
      change_request_type: 'transfer',
      to_account_ids: [omar.id],
      split_start_time: `2026-06-02T${start}:00.000Z`,
      split_end_time: `2026-06-02T${end}:00.000Z`,
    });
  // From 13:00 to 14:00 UTC is 09:00 to 10:00 local time, in the middle of the shift, and is
  // refused. From 12:00 to 15:00 UTC is 08:00 to 11:00 and begins with the shift.
  expect((await offer('13:00', '14:00')).status).toBe(400);
  expect((await offer('12:00', '15:00')).status).toBe(204);
  const request = (await requestsOn(omar, shift)).find(({ types }: { types: string[] }) => types[0] === 'transfer');
  expect(request).toMatchObject({ splitted: true, offer: { task: { endTime: '2026-06-02T11:00:00-04:00' } } });
  await answer(omar, request.id, 'accept');
  // Omar gets three hours as a shift of his own. Ada's keeps its id and shrinks to the rest, 11:00
  // to 16:00, so links to the old id lead to her part.
  expect(await shiftAt(omar, '06-02T08')).toMatchObject({ endTime: '2026-06-02T11:00:00-04:00', splitted: true });
  expect(await shiftAt(ada, '06-02T11')).toMatchObject({ id: shift?.id, endTime: '2026-06-02T16:00:00-04:00' });
});

test('a task taken is a shift at once, or awaits approval', async () => {
  const ada = await service.as('ada.moreau');
  // The date is sent as JavaScript writes it out, and has to be encoded for its spaces.
  const date = encodeURIComponent('Wed Jun 03 2026 00:00:00 GMT-0400');
  const offered = async () => (await ada.ask(`GET api/v2/schedule_events/assignables?date=${date}`)).body.groups;
  const groups = await offered();
  expect(groups.map(({ availableEvents }: { availableEvents: unknown[] }) => availableEvents.length)).toEqual([3, 3]);
  // Picks the third task of each group, so that one request covers a group that approves and one
  // that doesn't.
  const taken = groups.map(
    ({ id, availableEvents: [, , task] }: { id: number; availableEvents: { id: number }[] }) => ({
      id: String(id),
      requirements: [{ id: task?.id, annotation: '', comment: '' }],
    }),
  );
  await ada.ask('POST api/v2.1/schedule_events', { groups: taken });
  const { schedules, pendingAssignments } = await calendar(ada, 'startDate=2026-06-03&endDate=2026-06-03');
  // The task in EMERG waits as a pending assignment, while the other is in the schedule right
  // away.
  expect(pendingAssignments.map(({ group }) => group.acronym)).toEqual(['EMERG']);
  expect(schedules.map(({ name }) => name)).toContain('Evening support');
  expect((await offered())[0].availableEvents.length).toBe(2);
  // The same tasks can't be taken twice, not even by the person who has just taken them.
  expect((await ada.ask('POST api/v2.1/schedule_events', { groups: taken })).status).toBe(403);
});

test('several tasks are taken all or none', async () => {
  const ada = await service.as('ada.moreau');
  const date = encodeURIComponent('Thu Jun 04 2026 00:00:00 GMT-0400');
  const offered = async () => (await ada.ask(`GET api/v2/schedule_events/assignables?date=${date}`)).body.groups;
  const before = await offered();
  // This task is sent without hours and so keeps its own; the others ask for 01:00 to 02:00
  // instead.
  const [fixed] = before[0].availableEvents;
  const hours = { startTime: '2026-06-04T01:00:00-04:00', endTime: '2026-06-04T02:00:00-04:00' };
  const groups = before.map(({ id, availableEvents }: { id: number; availableEvents: { id: number }[] }) => ({
    id: String(id),
    requirements: availableEvents.map((task) => ({ id: task.id, ...(task.id !== fixed.id && hours) })),
  }));
  expect((await ada.ask('POST api/v2.1/schedule_events', { groups })).status).toBe(403);
  // The list is compared as a whole. Had tasks been taken while the request was being read, those
  // before the refused one would be missing here.
  expect(await offered()).toEqual(before);
});
