import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { Attachment } from '../../../models/attachment';
import type { Attendee } from '../../personal/attendee';
import { EventAPI } from '../../personal/EventAPI';
import { currentEventAttachmentLoaded, currentEventAttendeesLoaded } from './meetingState';

// What the meeting's screen has loaded beside the meeting, for the form that edits it.

/** The guests are the attendees without the user. */
export const setCurrentEventAttendees =
  (attendees: Attendee[]): AsyncAction =>
  (dispatch, getState) => {
    const me = getSessionAccount(getState());
    const accounts = attendees.flatMap(({ account }) => account ?? []);
    dispatch(currentEventAttendeesLoaded(accounts.filter(({ id }) => id !== me?.id)));
  };
export const clearCurrentInfo = () => setCurrentEventAttendees([]);

const setAttachmentUrl =
  (attachment: Attachment): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const { id } = attachment;
    // It belongs to the meeting from the start, or saving the form before its address has come would detach it.
    dispatch(currentEventAttachmentLoaded(attachment));
    try {
      const accountId = getSessionAccount(getState())?.id;
      const answer = await EventAPI.getAttachmentUrl(getUserToken(getState()), accountId, id);
      const isShown = getState().meeting.attachments.some((other) => other.id === id);
      if (isShown) dispatch(currentEventAttachmentLoaded(Attachment.parse({ ...answer, id })));
    } catch {}
  };

/** Takes the attachments as the meeting names them, then each with its address. */
export const setCurrentEventAttachments =
  (attachments: Attachment[]): AsyncAction =>
  (dispatch) => {
    for (const attachment of attachments) dispatch(setAttachmentUrl(attachment));
  };
