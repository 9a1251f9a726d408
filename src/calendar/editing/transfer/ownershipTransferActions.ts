import { sendChange } from '../../../main/rest/changes';
import type { RequestFailure } from '../../../main/rest/client';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { Account } from '../../../models/account';
import { Meeting } from '../../../models/meeting';
import { parseList } from '../../../models/record';
import { matterAnswered } from '../../../notifications/notificationActionsState';
import { EventAPI } from '../../personal/EventAPI';
import { refreshEvents } from '../../personal/eventActions';

const PAGE = 20;

/** How a meeting is handed to another owner. */
export interface Transfer {
  message: string;
  /** The old owner is notified of what happens to the meeting. */
  notifyOwner: boolean;
  /** The old owner still attends it. */
  staysGuest: boolean;
}

/** Whom the service allows to take the meeting over. */
export const fetchPossibleOwners =
  ({ id }: Meeting, query: string, page: number): AsyncAction<Promise<{ rows: Account[]; total: number }>> =>
  async (_, getState) => {
    const { total, body } = await EventAPI.fetchPossibleOwners(getUserToken(getState()), id, query, PAGE, page);
    return { rows: parseList(body, Account.parse), total: Number(total) };
  };

/** Fails unless the new owner has been asked. */
export const sendOwnershipTransfer =
  (
    { id, startTime }: Meeting,
    owner: Account,
    { message, notifyOwner, staysGuest }: Transfer,
    notifyReceiver: boolean,
  ): AsyncAction<Promise<void>> =>
  async (dispatch, getState) => {
    const token = getUserToken(getState());
    await sendChange(
      `ownership transfer ${id}: ask ${owner.id}`,
      () => EventAPI.sendOwnershipTransfer(token, owner, message, id, staysGuest, notifyOwner, notifyReceiver),
      async () => {
        const now = Meeting.parse(await EventAPI.fetchMeetingDetail(token, id));
        return now.ownershipTransferReceiver?.id === owner.id;
      },
    );
    dispatch(refreshEvents(startTime));
  };

/**
 * Ends a pending transfer: its receiver accepts or refuses the meeting, its owner takes the offer back. Tells whether
 * the user can still read the meeting.
 */
export const updateOwnershipTransfer =
  (
    meeting: Pick<Meeting, 'id' | 'startTime' | 'startText'>,
    action: 'accept' | 'refuse' | 'cancel',
    notifyReceiver = false,
  ): AsyncAction<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { id, startTime, startText } = meeting;
    const token = getUserToken(getState());
    const answer = await sendChange(
      `ownership transfer ${id}: ${action}`,
      () => EventAPI.updateOwnershipTransfer(token, id, action, notifyReceiver, startText),
      async () => {
        const now = await EventAPI.fetchMeetingDetail(token, id).then(Meeting.parse, (failure: RequestFailure) => {
          // Who was asked without being a guest can't read it any more.
          if (action !== 'refuse' || failure.status !== 403) throw failure;
        });
        if (!now) return { lastOwnershipInitialState: false };
        // It isn't pending either when the other side has accepted it.
        const isMine = now.isHost(getSessionAccount(getState()));
        const isDone = isMine === (action !== 'refuse') && !now.pendingOwnershipTransfer;
        return isDone && { lastOwnershipInitialState: true };
      },
    );
    dispatch(matterAnswered('meeting', id));
    dispatch(refreshEvents(startTime));
    return action !== 'refuse' || !!answer.lastOwnershipInitialState;
  };
