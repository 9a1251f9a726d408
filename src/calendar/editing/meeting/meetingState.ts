import { createReducer } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import type { RootState } from '../../../app/store';
import { nowWithTimezone } from '../../../i18n/dates';
import { dateTimezoneChanged } from '../../../main/session/authenticationState';
import { action } from '../../../main/store/action';
import type { Account } from '../../../models/account';
import type { Attachment } from '../../../models/attachment';
import type { Meeting } from '../../../models/meeting';
import { type Guest, isSameGuest } from './guests';
import { midnightAfter, withHours } from './meetingTimes';

/** The form of the meeting being edited, whole from its opening on. */
export interface MeetingState {
  allDay: boolean;
  eventTitle: string;
  eventLocation: string;
  eventDescription: string;
  start: Moment;
  end: Moment;
  /** Everybody who was invited when it opened, the user included. */
  formerGuests: Account[];
  /** Whoever is missing when it is saved is no longer invited. */
  newGuests: Guest[];
  /** What is missing when it is saved is detached. */
  newAttachments: Attachment[];
  /** The owner is notified of what happens to the meeting. */
  notifyOwner: boolean;
}

export const defaultMeetingState = (): MeetingState => ({
  allDay: false,
  eventTitle: '',
  eventLocation: '',
  eventDescription: '',
  start: nowWithTimezone(),
  end: nowWithTimezone(),
  formerGuests: [],
  newGuests: [],
  newAttachments: [],
  notifyOwner: true,
});

/** The form of a new meeting that begins then. */
export const clearNewEventData = action('event/CLEAR_NEW_EVENT_DATA', (start: Moment) => ({ start }));
/** The form of that meeting, with everybody who is invited to it. */
export const setMeetingToModify = action('event/START_UPDATE_EVENT', (event: Meeting, guests: Account[]) => ({
  event,
  guests,
}));

export const updateEventTitle = action('event/UPDATE_EVENT_TITLE', (title: string) => ({ title }));
export const updateEventLocation = action('event/UPDATE_EVENT_LOCATION', (location: string) => ({ location }));
export const updateEventDescription = action('event/UPDATE_EVENT_DESCRIPTION', (description: string) => ({
  description,
}));
export const updateAllDay = action('event/UPDATE_EVENT_ALLDAY', (allDay: boolean) => ({ allDay }));
export const updateEventStart = action('event/UPDATE_EVENT_START', (start: Moment) => ({ start }));
export const updateEventEnd = action('event/UPDATE_EVENT_END', (end: Moment) => ({ end }));
export const updateEventNotifyOwner = action('event/UPDATE_EVENT_NOTIFY_OWNER', (notifyOwner: boolean) => ({
  notifyOwner,
}));
export const updateEventGuests = action('event/SAVE_GUESTS', (newGuests: Guest[]) => ({ newGuests }));
export const removeGuest = action('event/REMOVE_GUEST', (guest: Guest) => ({ guest }));
export const addMeetingAttachments = action('event/ADD_MEETING_ATTACHMENTS_SUCCESS', (attachments: Attachment[]) => ({
  attachments,
}));
export const removeMeetingAttachment = action('event/REMOVE_MEETING_ATTACHMENT', (attachment: Attachment) => ({
  attachment,
}));

export const meetingReducer = createReducer(defaultMeetingState, (builder) => {
  builder
    .addCase(dateTimezoneChanged, (state) => {
      state.start = nowWithTimezone();
      state.end = nowWithTimezone();
    })
    .addCase(clearNewEventData, (_, { start }) => ({
      ...defaultMeetingState(),
      start,
      end: start.clone().add(1, 'hour'),
    }))
    .addCase(setMeetingToModify, (state, { event, guests }) => {
      const { startTime = nowWithTimezone(), endTime = startTime } = event;
      state.eventTitle = event.name ?? '';
      state.eventLocation = event.location ?? '';
      state.eventDescription = event.description ?? '';
      state.notifyOwner = event.notifyOwner ?? true;
      state.allDay = !!event.allDay;
      state.start = startTime.clone();
      state.end = endTime.clone();
      state.formerGuests = guests;
      state.newGuests = guests;
      state.newAttachments = event.attachments ?? [];
    })
    .addCase(updateEventTitle, (state, { title }) => {
      state.eventTitle = title;
    })
    .addCase(updateEventLocation, (state, { location }) => {
      state.eventLocation = location;
    })
    .addCase(updateEventDescription, (state, { description }) => {
      state.eventDescription = description;
    })
    .addCase(updateAllDay, (state, { allDay }) => {
      state.allDay = allDay;
      if (!allDay) Object.assign(state, withHours(state));
      // The hour that is proposed late in the evening is meant for that day.
      const midnight = midnightAfter(state.start);
      if (allDay && state.end.isAfter(midnight) && state.end.diff(state.start, 'hours') <= 1) state.end = midnight;
    })
    .addCase(updateEventStart, (state, { start }) => {
      state.start = start;
    })
    .addCase(updateEventEnd, (state, { end }) => {
      state.end = end;
    })
    .addCase(updateEventNotifyOwner, (state, { notifyOwner }) => {
      state.notifyOwner = notifyOwner;
    })
    .addCase(updateEventGuests, (state, { newGuests }) => {
      state.newGuests = newGuests;
    })
    .addCase(removeGuest, (state, { guest }) => {
      state.newGuests = state.newGuests.filter((other) => !isSameGuest(other, guest));
    })
    .addCase(addMeetingAttachments, (state, { attachments }) => {
      state.newAttachments.push(...attachments);
    })
    .addCase(removeMeetingAttachment, (state, { attachment }) => {
      state.newAttachments = state.newAttachments.filter(({ id }) => id !== attachment.id);
    });
});

export const getFormerGuests = (state: RootState) => state.meeting.formerGuests;
export const getNewGuests = (state: RootState) => state.meeting.newGuests;
export const getNewAttachments = (state: RootState) => state.meeting.newAttachments;
