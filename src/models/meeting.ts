import moment from 'moment-timezone';
import { t } from '../i18n';
import { Attachment } from './attachment';
import { Event, type EventFields, parseSpan } from './event';
import { Group } from './group';
import { type Json, parseList, recordOf } from './record';
import { sharedTime } from './sharedTime';

export type MeetingAnswer = 'yes' | 'no' | 'unanswered';

interface Person {
  id?: number;
  fullName?: string;
}

interface MeetingFields extends EventFields {
  /** Who hosts the meeting. */
  ownerAccountId?: number;
  /** The user's own answer. */
  answer?: MeetingAnswer;
  countPerAnswers?: { answer: MeetingAnswer; count: number }[];
  /**
   * The start of this occurrence, in the very text that the service sent: it names the occurrence in requests. Every
   * day of a meeting over several days has it.
   */
  startText?: string;
  /** Which day of a meeting over several days this is, from 1; absent for a meeting shown whole. */
  splitMeetingPart?: number;
  splitMeetingTotal?: number;
  /** The meeting is being handed over to somebody who has yet to answer. */
  pendingOwnershipTransfer?: boolean;
  ownershipTransferMessage?: string;
  ownershipTransferReceiver?: Person;
  ownershipTransferSender?: Person;
  isRecurrent?: boolean;
  /** The rule of the series (RFC 5545). */
  rrule?: string;
  meetingBillingCode?: string;
}

export class Meeting extends recordOf<MeetingFields, Event>(
  {
    ownerAccountId: undefined,
    answer: undefined,
    countPerAnswers: undefined,
    startText: undefined,
    splitMeetingPart: undefined,
    splitMeetingTotal: undefined,
    pendingOwnershipTransfer: undefined,
    ownershipTransferMessage: undefined,
    ownershipTransferReceiver: undefined,
    ownershipTransferSender: undefined,
    isRecurrent: undefined,
    rrule: undefined,
    meetingBillingCode: undefined,
  },
  Event,
) {
  get isConvocation() {
    return this.convocation;
  }

  hasAccepted() {
    return this.answer === 'yes';
  }

  hasDeclined() {
    return this.answer === 'no';
  }

  isUnanswered() {
    return this.answer === 'unanswered';
  }

  override isPending() {
    return this.isUnanswered();
  }

  isHost(account?: { id?: number }) {
    return this.ownerAccountId === account?.id;
  }

  countBy(answer: MeetingAnswer) {
    return this.countPerAnswers?.find((entry) => entry.answer === answer)?.count ?? 0;
  }

  getYesCount() {
    return this.countBy('yes');
  }

  getNoCount() {
    return this.countBy('no');
  }

  getUnansweredCount() {
    return this.countBy('unanswered');
  }

  getAttendeesAnswerCounts() {
    return [this.getYesCount(), this.getNoCount(), this.getUnansweredCount()];
  }

  getTotalAnswersCount() {
    return this.getAttendeesAnswerCounts().reduce((sum, count) => sum + count);
  }

  /** With another answer of the user, who is among those counted. */
  withAnswer(answer: MeetingAnswer) {
    const recount = (counted: MeetingAnswer) => {
      const change = Number(counted === answer) - Number(counted === this.answer);
      return { answer: counted, count: Math.max(0, this.countBy(counted) + change) };
    };
    return this.merge({
      answer,
      countPerAnswers: this.countPerAnswers && [recount('yes'), recount('no'), recount('unanswered')],
    });
  }

  isMultiDays() {
    return !!this.splitMeetingPart;
  }

  /** "2/3 days" */
  displayMultiDaysSplitCount() {
    return `${this.splitMeetingPart}/${this.splitMeetingTotal} ${t('calendar.event.days').toLowerCase()}`;
  }

  isBillable() {
    return !!this.meetingBillingCode;
  }

  static parse(json: Json) {
    return new Meeting({
      ...json,
      group: json.group ? Group.parse(json.group) : undefined,
      ...parseSpan(json),
      startText: json.startText ?? json.startTime,
      attachments: parseList(json.attachments, Attachment.parse),
    });
  }

  /** A meeting over several days stands once on each of them, always with the meeting's own id. */
  static parseMultiple(list: Json) {
    return parseList(list, Meeting.parse).flatMap(splitByDay);
  }
}

function splitByDay(meeting: Meeting): Meeting[] {
  const { startTime, endTime } = meeting;
  if (!startTime || !endTime || !meeting.isOnMultipleDays()) return [meeting];
  // Whoever invites may have mistyped the year: one that ends in 9999 would stand on three million days.
  if (endTime.diff(startTime, 'years', true) > 1) return [meeting];

  const days = [];
  for (let day = startTime.clone().startOf('day'); day.isBefore(endTime); ) {
    const next = day.clone().add(1, 'day').startOf('day');
    days.push({ startTime: sharedTime(moment.max(startTime, day)), endTime: sharedTime(moment.min(endTime, next)) });
    day = next;
  }
  return days.map((times, index) =>
    meeting.merge({
      ...times,
      allDay: index === 0 || index === days.length - 1 ? meeting.allDay : true,
      splitMeetingPart: index + 1,
      splitMeetingTotal: days.length,
    }),
  );
}
