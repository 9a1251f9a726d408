import { getUserToken } from '../../../main/session/authenticationState';
import type { AsyncAction } from '../../../main/store/action';
import type { Meeting } from '../../../models/meeting';
import { EventAPI } from '../../personal/EventAPI';
import { refreshEvents } from '../../personal/eventActions';
import { clearOwnershipTransfer } from './ownershipTransferState';

/**
 * Ends a pending transfer: its receiver accepts or refuses the meeting, its owner takes the offer back. Tells whether
 * the user can still read the meeting.
 */
export const updateOwnershipTransfer =
  (meeting: Meeting, action: 'accept' | 'refuse' | 'cancel', notifyReceiver = false): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { id, startTime } = meeting;
    const answer = await EventAPI.updateOwnershipTransfer(
      getUserToken(getState()),
      id,
      action,
      notifyReceiver,
      startTime,
    );
    dispatch(refreshEvents(startTime));
    dispatch(clearOwnershipTransfer());
    return action !== 'refuse' || !!answer.lastOwnershipInitialState;
  };
