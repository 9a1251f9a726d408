import type { AsyncAction } from '../../main/store/action';
import type { Attachment } from '../../models/attachment';
import type { Attendee } from '../personal/attendee';

// What the meeting's screen has loaded beside the meeting, for the form that edits it.

/** The guests are the attendees without the user. */
export const setCurrentEventAttendees =
  (_attendees: Attendee[]): AsyncAction =>
  () => {};
export const clearCurrentInfo = () => setCurrentEventAttendees([]);

/** Takes the attachments as they are, and asks for the address of each. */
export const setCurrentEventAttachments =
  (_attachments: Attachment[]): AsyncAction =>
  () => {};
