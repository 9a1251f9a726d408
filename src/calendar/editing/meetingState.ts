import { createReducer } from '@reduxjs/toolkit';
import type { Moment } from 'moment-timezone';
import { nowWithTimezone } from '../../i18n/dates';
import { dateTimezoneChanged } from '../../main/session/authenticationState';
import type { Account } from '../../models/account';
import type { Attachment } from '../../models/attachment';
import type { Group } from '../../models/group';
import type { List } from '../../models/list';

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

export const meetingReducer = createReducer(defaultMeetingState, (builder) => {
  builder.addCase(dateTimezoneChanged, (state) => {
    state.start = nowWithTimezone();
    state.end = nowWithTimezone();
  });
});
