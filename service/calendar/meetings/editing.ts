import { zoneOf } from '../../contacts/people';
import type { Instant } from '../../frame/clock';
import { dayOf, daysBetween, laterBy, type Span } from '../../frame/time';
import { withdrawNotices } from '../../notifications/notifications';
import type { Store } from '../../store';
import type { Reach } from './invitations';
import { addMeeting, answerOf, everyOccurrence, type MeetingFacts, occurrenceAt } from './meetings';
import { aboutMeeting, tellGuests } from './notices';
import { endingBefore, ruleFrom } from './recurrence';

/** What the form of a meeting holds. */
export type MeetingForm = Span &
  Pick<
    MeetingFacts,
    'name' | 'description' | 'location' | 'allDay' | 'notifyOwner' | 'groupId' | 'rule' | 'fileIds'
  > & {
    guestIds: Set<number>;
    notifiesGuests: boolean;
  };

export function createMeeting(store: Store, ownerId: number, form: MeetingForm, convocation: boolean): MeetingFacts {
  const { guestIds, notifiesGuests, ...facts } = form;
  const meeting = addMeeting(store, { ...facts, ownerId, convocation }, guestIds);
  if (notifiesGuests) tellGuests(store, meeting, 'invite');
  return meeting;
}

/** Guests who stay keep their answers; whoever the form leaves out is no longer invited. */
export function changeMeeting(store: Store, meeting: MeetingFacts, form: MeetingForm): void {
  const { guestIds, notifiesGuests, ...facts } = form;
  const before = [...meeting.guests.keys()];
  const stay = before.filter((id) => guestIds.has(id));
  const leave = before.filter((id) => !guestIds.has(id) && id !== meeting.ownerId);
  const join = [...guestIds].filter((id) => !meeting.guests.has(id));

  Object.assign(meeting, facts);
  for (const id of leave) meeting.guests.delete(id);
  for (const id of join) meeting.guests.set(id, []);
  for (const id of leave) withdrawNotices(store, aboutMeeting(meeting), id);
  if (!notifiesGuests) return;
  tellGuests(store, meeting, 'update', stay);
  tellGuests(store, meeting, 'invite', join);
  tellGuests(store, meeting, 'cancel', leave);
}

/**
 * The form tells of the occurrence that began at `selected`: everything within reach changes like it. The meeting that
 * holds it from now on is returned.
 */
export function changeSeries(
  store: Store,
  meeting: MeetingFacts,
  form: MeetingForm,
  reach: Reach,
  selected: Instant,
): MeetingFacts {
  if (reach !== 'all' && !(reach === 'current_and_next' && selected === meeting.start)) {
    const isOldRule = form.rule === meeting.rule;
    const part = divide(store, meeting, reach, selected);
    return changeSeries(
      store,
      part,
      { ...form, rule: isOldRule || reach === 'current' ? part.rule : form.rule },
      'all',
      selected,
    );
  }
  occurrenceAt(store, meeting, selected);
  const zone = zoneOf(store.account(meeting.ownerId));
  const distance = daysBetween(dayOf(selected, zone), dayOf(meeting.start, zone));
  const start = laterBy(form.start, distance, zone);
  const moved = start - meeting.start;
  meeting.cancelled = new Set([...meeting.cancelled].map((instant) => instant + moved));
  for (const reply of [...meeting.guests.values()].flat()) {
    reply.from += moved;
    reply.to += moved;
  }
  changeMeeting(store, meeting, { ...form, start, end: laterBy(form.end, distance, zone) });
  return meeting;
}

/** Of the whole series only the selected occurrence remains. */
export function makeSingle(store: Store, meeting: MeetingFacts, form: MeetingForm, selected: Instant): MeetingFacts {
  occurrenceAt(store, meeting, selected);
  meeting.guests = answersAt(meeting, selected);
  changeMeeting(store, meeting, { ...form, rule: '' });
  return meeting;
}

/** Takes one occurrence, or it and all later ones, out of a series into a meeting of their own. */
function divide(
  store: Store,
  meeting: MeetingFacts,
  reach: 'current' | 'current_and_next',
  start: Instant,
): MeetingFacts {
  const occurrence = occurrenceAt(store, meeting, start);
  const part: MeetingFacts = {
    ...meeting,
    ...occurrence,
    id: store.newId('calendar'),
    rule: reach === 'current' ? '' : ruleFrom(meeting, meeting.rule, zoneOf(store.account(meeting.ownerId)), start),
    cancelled: new Set([...meeting.cancelled].filter((instant) => instant > start)),
    guests: answersAt(meeting, start),
    transfer: undefined,
  };
  store.meetings.set(part.id, part);
  if (reach === 'current') meeting.cancelled.add(start);
  else meeting.rule = endingBefore(meeting.rule, start);
  return part;
}

/** For a meeting that goes on from one occurrence: everybody has answered as they did for that one. */
function answersAt(meeting: MeetingFacts, start: Instant): MeetingFacts['guests'] {
  const replies = (id: number) => [{ answer: answerOf(meeting, id, start), ...everyOccurrence }];
  return new Map([...meeting.guests.keys()].map((id) => [id, replies(id)]));
}
