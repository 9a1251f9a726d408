import { createReducer } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import type { RootState } from '../../../app/store';
import { nowWithTimezone } from '../../../i18n/dates';
import { dateTimezoneChanged } from '../../../main/session/authenticationState';
import { action } from '../../../main/store/action';
import type { Account } from '../../../models/account';
import type { Attachment } from '../../../models/attachment';
import type { Group } from '../../../models/group';
import type { List } from '../../../models/list';

/** The form of the meeting being edited, and what the meeting's screen has loaded beside the meeting. */
export interface MeetingState {
  allDay: boolean;
  eventTitle: string;
  eventLocation: string;
  eventDescription: string;
  start: Moment;
  end: Moment;
  /** Who is invited to the meeting shown, without the user. */
  guests: Account[];
  /** The guests as edited: what is saved. */
  newGuests: (Account | Group | List)[];
  /** The saved attachments of the meeting shown, each with its address. */
  attachments: Attachment[];
  /** The attachments as edited: what is saved. */
  newAttachments: Attachment[];
  /** The user wants to save and still has to say who is notified. */
  showOptions: boolean;
  /** The owner is notified of what happens to the meeting. */
  notifyOwner: boolean;
  /** The guests are notified of this change; absent until somebody has decided, and then nothing is said of it. */
  notifyGuest?: boolean;
  /** The meeting shown couldn't be loaded. */
  hasError: boolean;
}

export const defaultMeetingState = (): MeetingState => ({
  allDay: false,
  eventTitle: '',
  eventLocation: '',
  eventDescription: '',
  start: nowWithTimezone(),
  end: nowWithTimezone(),
  guests: [],
  newGuests: [],
  attachments: [],
  newAttachments: [],
  showOptions: false,
  notifyOwner: true,
  notifyGuest: undefined,
  hasError: false,
});

export const currentEventAttendeesLoaded = action('event/SET_CURRENT_EVENT_ATTENDEES', (guests: Account[]) => ({
  guests,
}));
/** One attachment of the meeting shown, first as the meeting names it, then with its address. */
export const currentEventAttachmentLoaded = action('event/SET_CURRENT_EVENT_ATTACHMENTS', (attachment: Attachment) => ({
  attachment,
}));
export const clearCurrentAttachments = action('event/CLEAR_CURRENT_ATTACHMENTS');
export const setFetchMeetingHasError = action('event/SET_ERROR_ON_MEETING_FETCH', (hasError: boolean) => ({
  hasError,
}));

export const meetingReducer = createReducer(defaultMeetingState, (builder) => {
  builder
    .addCase(dateTimezoneChanged, (state) => {
      state.start = nowWithTimezone();
      state.end = nowWithTimezone();
    })
    .addCase(currentEventAttendeesLoaded, (state, { guests }) => {
      state.guests = guests;
    })
    .addCase(currentEventAttachmentLoaded, (state, { attachment }) => {
      // What the user has added or removed without saving it stays so.
      if (state.attachments.some(({ id }) => id === attachment.id)) {
        const replaced = (other: Attachment) => (other.id === attachment.id ? attachment : other);
        state.attachments = state.attachments.map(replaced);
        state.newAttachments = state.newAttachments.map(replaced);
      } else {
        state.attachments.push(attachment);
        state.newAttachments.push(attachment);
      }
    })
    .addCase(clearCurrentAttachments, (state) => {
      state.attachments = [];
      state.newAttachments = [];
    })
    .addCase(setFetchMeetingHasError, (state, { hasError }) => {
      state.hasError = hasError;
    });
});

export const getGuests = (state: RootState) => state.meeting.guests;
export const getNewAttachments = (state: RootState) => state.meeting.newAttachments;
export const getMeetingHasError = (state: RootState) => state.meeting.hasError;
