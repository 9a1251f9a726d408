import { zoneOf } from '../../contacts/people';
import type { Answer } from '../../entities/calendar';
import type { Instant } from '../../frame/clock';
import { notFound } from '../../frame/failure';
import { overlap, type Span } from '../../frame/time';
import type { Store } from '../../store';
import { repeated } from './recurrence';

/** A guest's answer to all occurrences from one start to another. Of several, the latest counts. */
interface Reply {
  answer: Answer;
  from: Instant;
  to: Instant;
}

/** The owner asks somebody else to take the meeting over. */
export interface Transfer {
  id: number;
  receiverId: number;
  message: string;
  /** The former owner stays a guest. */
  keepsOwner: boolean;
  notifiesOwner: boolean;
}

export const everyOccurrence = { from: Number.NEGATIVE_INFINITY, to: Number.POSITIVE_INFINITY };

export interface MeetingFacts extends Span {
  id: number;
  name: string;
  description: string;
  location: string;
  allDay: boolean;
  ownerId: number;
  groupId?: number;
  /** Attendance is compulsory. */
  convocation: boolean;
  /** The owner hears of answers. */
  notifyOwner: boolean;
  /** The rule of a series, else empty; the meeting's own times are those of the first occurrence. */
  rule: string;
  /** The starts of occurrences that were taken out of the series. */
  cancelled: Set<Instant>;
  /** The owner is among them. */
  guests: Map<number, Reply[]>;
  fileIds: number[];
  billingCode?: string;
  transfer?: Transfer;
}

/** Whoever isn't named as having answered yet has all that before them; the owner comes in any case. */
export function addMeeting(
  store: Store,
  facts: Partial<MeetingFacts> & Span & { name: string; ownerId: number },
  guestIds: Iterable<number>,
): MeetingFacts {
  const meeting: MeetingFacts = {
    id: store.newId('calendar'),
    description: '',
    location: '',
    allDay: false,
    convocation: false,
    notifyOwner: true,
    rule: '',
    cancelled: new Set(),
    guests: new Map(),
    fileIds: [],
    ...facts,
  };
  for (const id of guestIds) {
    meeting.guests.set(id, meeting.convocation ? [{ answer: 'yes', ...everyOccurrence }] : []);
  }
  meeting.guests.set(meeting.ownerId, [{ answer: 'yes', ...everyOccurrence }]);
  store.meetings.set(meeting.id, meeting);
  return meeting;
}

export function meetingOf(store: Store, id: number): MeetingFacts {
  const meeting = store.meetings.get(id);
  if (!meeting) throw notFound();
  return meeting;
}

/** Its guests, and whoever is asked to take it over. */
export const mayRead = ({ guests, transfer }: MeetingFacts, accountId: number) =>
  guests.has(accountId) || transfer?.receiverId === accountId;

/** Those to whom the account is invited. */
export function meetingsOf(store: Store, accountId: number): MeetingFacts[] {
  return [...store.meetings.values()].filter((meeting) => meeting.guests.has(accountId));
}

/** Occurrences keep to the clocks of the meeting's owner. */
function* allOccurrences(store: Store, meeting: MeetingFacts): Generator<Span> {
  if (!meeting.rule) {
    yield meeting;
    return;
  }
  for (const occurrence of repeated(meeting, meeting.rule, zoneOf(store.account(meeting.ownerId)))) {
    if (!meeting.cancelled.has(occurrence.start)) yield occurrence;
  }
}

/** Not when all were taken out one by one, or the rule ends before the first. */
export const hasOccurrences = (store: Store, meeting: MeetingFacts) => !allOccurrences(store, meeting).next().done;

/** Those that touch a span, oldest first. */
export function occurrences(store: Store, meeting: MeetingFacts, span: Span): Span[] {
  const found = [];
  for (const occurrence of allOccurrences(store, meeting)) {
    if (occurrence.start >= span.end) break;
    if (overlap(occurrence, span)) found.push(occurrence);
  }
  return found;
}

/** The occurrence that starts at that moment. */
export function occurrenceAt(store: Store, meeting: MeetingFacts, start: Instant): Span {
  for (const occurrence of allOccurrences(store, meeting)) {
    if (occurrence.start === start) return occurrence;
    if (occurrence.start > start) break;
  }
  throw notFound();
}

/** The one under way or to come; of a past meeting the last one. */
export function nextOccurrence(store: Store, meeting: MeetingFacts, after = store.clock.now()): Span {
  let latest: Span = meeting;
  for (const occurrence of allOccurrences(store, meeting)) {
    latest = occurrence;
    if (occurrence.end > after) break;
  }
  return latest;
}

export function answerOf(meeting: MeetingFacts, accountId: number, start: Instant): Answer {
  const replies = meeting.guests.get(accountId) ?? [];
  return replies.findLast(({ from, to }) => from <= start && start <= to)?.answer ?? 'unanswered';
}
