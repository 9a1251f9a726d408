/*
 * Turns the JSON of the service into shifts, their requests and the offers inside these. A full
 * shift reads its requests, a request its offers, and an offer its tasks as full shifts again,
 * until a task brings no requests. A group found on a request is handed down to the tasks beneath
 * it. Previews stop at a summary, while pending and marketplace requests are turned inside out, so
 * that the offered shift comes to hold the request.
 */
import { Account } from '../account';
import { Group } from '../group';
import { type Json, parseList, parseTime } from '../record';
import { ChangeRequest, Offer } from './changeRequest';
import { ChangeRequestSummary } from './changeRequestSummary';
import { Schedule } from './schedule';

// A shift holds its change requests and these hold shifts, so what reads the one reads the other.

/** A shift in full, with its change requests. */
export function parseSchedule(json: Json, group?: Group): Schedule {
  return new Schedule({
    ...shiftFields(json, group),
    description: json.description,
    allDay: json.allDay,
    pending: json.pending,
    allowCustomMoments: json.allowCustomMoments || false,
    changeRequests: parseList(json.changeRequests, parseChangeRequest),
    residents: parseList(json.residents, (resident) => resident),
    requirementId: json.requirementId,
    isOwner: json.isOwner,
    isMultiOfferTypes: json.isMultiCore || false,
    scheduleEventId: json.scheduleEventId,
  });
}

/** A shift as calendars show it. */
export function parsePreview(json: Json, group?: Group): Schedule {
  // Without a summary, isMultiOfferTypes stays undefined. With a count of 2 it is true if types
  // are absent and false if they are given.
  const summary = json.changeRequestSummary && ChangeRequestSummary.parse(json.changeRequestSummary);
  return new Schedule({
    ...shiftFields(json, group),
    isOverlapping: json.isOverlapping,
    changeRequestSummary: summary,
    isMultiOfferTypes: summary?.isMultiOfferTypes(),
  });
}

/**
 * The default is worked out only when no group is passed, so one handed down by a request wins
 * over the one in the JSON.
 */
function shiftFields(json: Json, group = groupOf(json)) {
  return {
    id: json.id,
    name: json.name,
    account: json.account ? Account.parse(json.account) : undefined,
    group,
    startTime: parseTime(json.startTime),
    endTime: parseTime(json.endTime),
    onCall: json.onCall,
    transferable: json.transferable,
    unassignable: json.unassignable,
    splittable: json.splittable,
    splitted: json.splitted,
    remote: json.remote || false,
    comment: json.comment || '',
    note: json.note || '',
    annotation: json.annotation || '',
  };
}

function groupOf(json: Json) {
  if (json.group) return Group.parse(json.group);
  // A calendarId stands in for a missing group, which then has just an id and a name.
  return json.calendarId ? new Group({ id: json.calendarId, name: json.calendarName }) : undefined;
}

/** The user's pending requests, each as the shift that it offers. */
export function parsePendingChangeRequests(requests: Json): Schedule[] {
  // The group is set last, so that of the request replaces that of the task. A request without an
  // offer throws while it is read; it is left out and the rest are kept.
  return parseList(requests, (request) =>
    parseSchedule({ ...offeredTask(request), changeRequests: [request], group: request.group }),
  );
}

/** An offer of the marketplace as the shift that it offers. */
export function parseMarketplace(request: Json): Schedule {
  // The task is spread over the request, so its fields win where both have them: even an empty
  // comment on the task hides that of the request, which survives inside changeRequests.
  return parseSchedule({ ...request, ...offeredTask(request), changeRequests: [request], group: request.group });
}

/** A mass transfer stands for the first of its tasks, by which the service is asked for it. */
function offeredTask(request: Json) {
  const { task, tasks } = request.offer;
  // With tasks 501 and 502 the result has the id and account of 501 and takes its other fields
  // from the request. An empty tasks list throws here.
  return task ?? { ...request, id: tasks[0].id, account: tasks[0].account };
}

export function parseChangeRequest(json: Json): ChangeRequest {
  const group = json.group ? Group.parse(json.group) : undefined;
  // Absent actions and types become empty lists. A comment comes as plain text or as an object
  // with a text, and a targetedPeopleCount of 0 becomes undefined.
  return new ChangeRequest({
    id: json.id,
    actions: json.actions ?? [],
    comment: typeof json.comment === 'string' ? json.comment : json.comment?.text,
    initiatedBy: json.initiatedBy ? Account.parse(json.initiatedBy) : undefined,
    offer: json.offer ? parseOffer(json.offer, json.id, group) : undefined,
    propositions: parseList(json.propositions, (row) => parseOffer(row, row.changeRequestId, group)),
    types: json.types ?? [],
    splitted: json.splitted || false,
    state: json.state,
    group,
    targetedPeopleCount: json.targetedPeopleCount || undefined,
  });
}

function parseOffer(json: Json, requestId: number, group?: Group) {
  // An offer without an id goes by the number passed in: 81 for the ward proposed in return, while
  // 851 keeps its own.
  return new Offer({
    id: json.id ?? requestId,
    initiatedBy: json.from?.account ? Account.parse(json.from.account) : undefined,
    recipient: parseRecipient(json.to),
    task: json.task ? parseSchedule(json.task, group) : undefined,
    tasks: parseList(json.tasks, (task) => parseSchedule(task, group)),
    actions: json.actions ?? [],
  });
}

function parseRecipient(to: Json) {
  // An account wins over a group. The class of the result tells the two apart, which
  // displayTradeRecipientName relies on.
  if (to?.account) return Account.parse(to.account);
  return to?.group ? Group.parse(to.group) : undefined;
}
