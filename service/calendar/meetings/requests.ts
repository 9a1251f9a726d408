import { person } from '../../contacts/people';
import type { Answer, Attendee, Meeting } from '../../entities/calendar';
import { forbidden, invalid } from '../../frame/failure';
import type { Requests, ServiceRequest } from '../../frame/request';
import { answerInvitation, cancelMeeting, type Reach } from './invitations';
import { answerOf, type MeetingFacts, meetingOf, nextOccurrence } from './meetings';
import { meetingView } from './views';

function readableMeeting(request: ServiceRequest): MeetingFacts {
  const { store, me } = request;
  const meeting = meetingOf(store, request.id('meeting'));
  if (!meeting.guests.has(me.id) && meeting.transfer?.receiverId !== me.id) throw forbidden();
  return meeting;
}

function ownMeeting(request: ServiceRequest): MeetingFacts {
  const meeting = meetingOf(request.store, request.id('meeting'));
  if (meeting.ownerId !== request.me.id) throw forbidden();
  return meeting;
}

function reachOf(text: string): Reach {
  if (text !== 'current' && text !== 'current_and_next' && text !== 'all') throw invalid();
  return text;
}

/** The occurrence asked for, or else the first. */
function shownOccurrence(request: ServiceRequest, meeting: MeetingFacts) {
  return nextOccurrence(request.store, meeting, request.text('selected_date') ? request.time('selected_date') : 0);
}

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
    if (typeof answer !== 'boolean') throw invalid();
    const { store, me } = request;
    answerInvitation(store, readableMeeting(request), me.id, answer ? 'yes' : 'no');
  },

  'PATCH api/v2/accounts/{me}/recurrent_events/{meeting}': (request) => {
    const { store, me } = request;
    const [, answer, reach = ''] = /^(yes|no)_(.+)$/.exec(request.text('answer_kind')) ?? [];
    const start = request.time('selected_datetime');
    answerInvitation(store, readableMeeting(request), me.id, answer as Answer, reachOf(reach), start);
  },

  'GET api/v2/attendees/{meeting}': (request): Attendee[] => {
    const { store } = request;
    const meeting = readableMeeting(request);
    const { start } = shownOccurrence(request, meeting);
    // These pages alone count from 0.
    const first = Number(request.text('page') || 0) * 20;
    return [...meeting.guests.keys()].slice(first, first + 20).map((accountId) => ({
      account: person(request, store.account(accountId)),
      answer: answerOf(meeting, accountId, start),
    }));
  },
};
