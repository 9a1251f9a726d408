/*
 * Answers the web requests about meetings: showing, creating, changing and cancelling them,
 * replying to invitations and handing a meeting to another owner. Handlers for an existing meeting
 * fetch it through readableMeeting or ownMeeting, which refuse callers who may not read it or do
 * not own it, and then pass it on to the functions that do the work. The body of a new or changed
 * meeting goes through readForm, which checks it and makes one MeetingForm of it before anything
 * is stored. Answers that describe a meeting are built last, from what the change left behind.
 */
import { groupsOf, listMemberIds, listOf, mayInGroup } from '../../contacts/groups';
import { isNamed, person, zoneOf } from '../../contacts/people';
import type { Answer, Attendee, Meeting } from '../../entities/calendar';
import type { Person } from '../../entities/people';
import { storedFile } from '../../files/files';
import { forbidden, invalid } from '../../frame/failure';
import type { Requests, ServiceRequest } from '../../frame/request';
import { dayOf, readTime, type Span, spanOfDays, timeText } from '../../frame/time';
import { changeMeeting, changeSeries, createMeeting, type MeetingForm, makeSingle } from './editing';
import { answerInvitation, cancelMeeting, type Reach } from './invitations';
import { answerOf, type MeetingFacts, mayRead, meetingOf, nextOccurrence } from './meetings';
import { readRule } from './recurrence';
import { answerTransfer, offerMeeting, possibleOwners } from './transfers';
import { meetingView } from './views';

/**
 * Serves reading and answering, where the caller need not be the owner. For a transfer this is
 * only the first check: answerTransfer decides for itself who may give which answer.
 */
function readableMeeting(request: ServiceRequest): MeetingFacts {
  const { store, me } = request;
  const meeting = meetingOf(store, request.id('meeting'));
  if (!mayRead(meeting, me.id)) throw forbidden();
  return meeting;
}

/**
 * The stricter check, for changing, cancelling and offering a meeting: the caller must be its
 * present owner. Once a transfer is accepted it lets in the new owner and refuses the old one.
 */
function ownMeeting(request: ServiceRequest): MeetingFacts {
  const meeting = meetingOf(request.store, request.id('meeting'));
  if (meeting.ownerId !== request.me.id) throw forbidden();
  return meeting;
}

/**
 * The comparison narrows the type, so the text is returned as a Reach without a cast. An empty
 * text is refused too, so a caller for whom the reach is optional has to test for that first, as
 * the change of a series does.
 */
function reachOf(text: string): Reach {
  if (text !== 'current' && text !== 'current_and_next' && text !== 'all') throw invalid();
  return text;
}

/** The occurrence asked for, or else the first. */
function shownOccurrence(request: ServiceRequest, meeting: MeetingFacts) {
  // The text is tested first so that a time is read only when a date was sent. Without one the
  // search starts at instant 0, in 1970.
  return nextOccurrence(request.store, meeting, request.text('selected_date') ? request.time('selected_date') : 0);
}

/**
 * Turns the verb of a request into the word that answerTransfer and the notices use. The type of
 * the request's action is taken from these keys.
 */
const transferAnswers = { accept: 'accepted', refuse: 'refused', cancel: 'cancelled' } as const;

/**
 * The fields as the forms send them. Not every form fills in all of them, so the readers below
 * supply a default for each field they use.
 */
interface MeetingBody {
  name: string;
  description: string;
  location: string;
  allday: boolean;
  start: string;
  end: string;
  notifyOwner: boolean;
  notify: boolean;
  convocation: boolean;
  attendees: number[];
  groupList: number[];
  /** The change of a series names them differently. */
  distributionList: number[];
  distributionLists: number[];
  attachment_ids: number[];
  rrule: string;
}

/**
 * With a meeting given, the form is for a change: files already attached to it stay allowed, and
 * its group is kept when the form names none.
 */
function readForm(request: ServiceRequest, meeting?: MeetingFacts): MeetingForm {
  const { store, me } = request;
  const body = request.body<MeetingBody>({ name: '', description: '', location: '', start: '', end: '', rrule: '' });
  const { attendees = [], groupList = [], attachment_ids: fileIds = [], rrule: rule = '' } = body;
  const lists = [...(body.distributionList ?? []), ...(body.distributionLists ?? [])].map((id) => listOf(store, id));
  // Called only for what it throws: an unreadable rule is refused here, and the text itself is
  // what goes into the form.
  if (rule) readRule(rule);
  // A file may be attached by the person who uploaded it. When a meeting is changed, files it
  // already has may also stay, whoever uploaded them.
  if (fileIds.some((id) => storedFile(store, id).uploadedById !== me.id && !meeting?.fileIds.includes(id))) {
    throw invalid();
  }
  // Groups and lists are resolved to their members now, so the form carries single accounts and
  // somebody who joins a group later is not added by it.
  const guests = [
    ...attendees,
    ...groupList.flatMap((id) => [...store.group(id).memberIds]),
    ...lists.flatMap((list) => [...listMemberIds(list)]),
  ];
  // The set drops people who were named more than once, say directly and through a group. Of
  // several groups only the first becomes the meeting's: a groupList of 5 and 7 gives 5, while the
  // members of both are invited. Left unsaid, the owner is notified and the guests are not.
  return {
    name: body.name ?? '',
    description: body.description ?? '',
    location: body.location ?? '',
    allDay: body.allday ?? false,
    ...readHours(body, zoneOf(me)),
    notifyOwner: body.notifyOwner ?? true,
    // A later form names the members, no longer the group.
    groupId: groupList[0] ?? meeting?.groupId,
    rule,
    fileIds,
    guestIds: new Set(guests.map((id) => store.account(id).id)),
    notifiesGuests: body.notify ?? false,
  };
}

/** Whole days end at the midnight after the last one. */
function readHours({ start = '', end = '', allday }: Partial<MeetingBody>, zone: string): Span {
  // An end equal to the start passes, an earlier one does not.
  const span = { start: readTime(start), end: readTime(end) };
  if (span.end < span.start) throw invalid();
  if (!allday) return span;
  // The last day is that of the millisecond before the end. From midnight on the 16th to midnight
  // on the 17th is thus the 16th alone, where the bare end would add the 17th. The maximum matters
  // when both are the same midnight: one millisecond less would put the last day before the first.
  return spanOfDays(dayOf(span.start, zone), dayOf(Math.max(span.start, span.end - 1), zone), zone);
}

/**
 * Serves both creating paths, since the rule in the body is what makes a series. The right to
 * convoke is checked before createMeeting, so a refused request stores nothing. The meeting is
 * passed to the view a second time as its own span, which shows it at its own start and end.
 */
function create(request: ServiceRequest): Meeting {
  const { store, me } = request;
  const { convocation = false } = request.body<MeetingBody>();
  const mayConvoke = groupsOf(store, me.id).some((group) => mayInGroup(group, me.id, 'initiate_convocations'));
  if (convocation && !mayConvoke) throw forbidden();
  const meeting = createMeeting(store, me.id, readForm(request), convocation);
  return meetingView(request, meeting, meeting);
}

/**
 * The keys hold the method and the path, and request.id('meeting') reads the part written as
 * {meeting}.
 */
export const meetingRequests: Requests = {
  'GET api/v2/meeting_events/{meeting}': (request): Meeting => {
    const meeting = readableMeeting(request);
    return meetingView(request, meeting, shownOccurrence(request, meeting));
  },

  'DELETE api/v2/meeting_events/{meeting}': (request) => {
    cancelMeeting(request.store, ownMeeting(request), request.body<{ notify: boolean }>().notify ?? false);
  },

  'DELETE api/v2/meeting_events/{meeting}/recurring': (request) => {
    const { notify = false } = request.body<{ notify: boolean }>();
    const reach = reachOf(request.text('answer_kind'));
    cancelMeeting(request.store, ownMeeting(request), notify, reach, request.time('selected_date'));
  },

  'PATCH api/v2/accounts/{me}/events/{meeting}': (request) => {
    const { answer } = request.body<{ answer: boolean }>();
    // A missing answer would otherwise count as false and decline the invitation.
    if (typeof answer !== 'boolean') throw invalid();
    const { store, me } = request;
    answerInvitation(store, readableMeeting(request), me.id, answer ? 'yes' : 'no');
  },

  'PATCH api/v2/accounts/{me}/recurrent_events/{meeting}': (request) => {
    const { store, me } = request;
    // "yes_current_and_next" gives the answer yes and the reach current_and_next. A text of
    // another form leaves the reach empty, which reachOf refuses before answerInvitation is
    // called, so the cast below never passes on a missing answer.
    const [, answer, reach = ''] = /^(yes|no)_(.+)$/.exec(request.text('answer_kind')) ?? [];
    const start = request.time('selected_datetime');
    answerInvitation(store, readableMeeting(request), me.id, answer as Answer, reachOf(reach), start);
  },

  'POST api/v2/accounts/{me}/events': create,
  'POST api/v2/accounts/{me}/recurrent_events': create,

  'PUT api/v2/accounts/{me}/events/{meeting}': (request) => {
    const meeting = ownMeeting(request);
    // The rule stands after the spread and so wins over the one in the form: this path changes a
    // meeting but leaves its rule as it was.
    changeMeeting(request.store, meeting, { ...readForm(request, meeting), rule: meeting.rule });
  },

  'PUT api/v2/accounts/{me}/recurrent_events/{meeting}': (request): { id: number; nearestOccurrence: string } => {
    const { store } = request;
    const form = readForm(request, ownMeeting(request));
    const becomesSingle = request.flag('change_type');
    // An empty reach stands for the whole series, while any other unknown word is refused.
    const reach = request.text('answer_kind') ? reachOf(request.text('answer_kind')) : 'all';
    const selected = request.time('selected_date');
    const meeting = becomesSingle
      ? makeSingle(store, ownMeeting(request), form, selected)
      : changeSeries(store, ownMeeting(request), form, reach, selected);
    // Both values come from the meeting that the change returned, not from the one fetched at the
    // start. The occurrence is sought from the start given in the form.
    return { id: meeting.id, nearestOccurrence: timeText(nextOccurrence(store, meeting, form.start).start) };
  },

  'GET api/v2/meeting_events/{meeting}/possible_owners': (request): Person[] => {
    const owners = possibleOwners(request.store, ownMeeting(request));
    const found = owners.filter((account) => isNamed(account, request.text('query')));
    // Counted after the filter but before paging, so that the total covers all the pages.
    request.answerHeaders['x-total-count'] = String(found.length);
    return request.page(found).map((account) => person(request, account));
  },

  'POST api/v2/meeting_events/{meeting}/ownership_transfer': (request) => {
    const { to_account_id: receiverId = 0, message = '' } = request.body({ to_account_id: 0, message: '' });
    offerMeeting(request.store, ownMeeting(request), {
      receiverId,
      message,
      keepsOwner: request.flag('keep_owner_as_attendee'),
      notifiesOwner: request.flag('notify_owner'),
      notifiesReceiver: request.flag('notify_receiver'),
    });
  },

  'PATCH api/v2/meeting_events/{meeting}/ownership_transfer': (request): { lastOwnershipInitialState: boolean } => {
    const { store, me } = request;
    const { action } = request.body<{ action: keyof typeof transferAnswers }>();
    const answer = action && transferAnswers[action];
    if (!answer) throw invalid();
    const meeting = readableMeeting(request);
    answerTransfer(store, meeting, me.id, answer, request.flag('notify_receiver'));
    // Read after answerTransfer has changed the same object. A receiver who accepted is a guest by
    // now, so this is true; after a refusal it is true only for somebody who was a guest already.
    return { lastOwnershipInitialState: meeting.guests.has(me.id) };
  },

  'GET api/v2/attendees/{meeting}': (request): Attendee[] => {
    const { store } = request;
    const meeting = readableMeeting(request);
    const { start } = shownOccurrence(request, meeting);
    // These pages alone count from 0.
    const first = Number(request.text('page') || 0) * 20;
    // Guests come in the order in which they were added to the map, which keeps the pages
    // consistent with one another. Page 1 starts at 20 and shows the guests at places 20 to 39.
    return [...meeting.guests.keys()].slice(first, first + 20).map((accountId) => ({
      account: person(request, store.account(accountId)),
      answer: answerOf(meeting, accountId, start),
    }));
  },
};
