import type { Account } from '../../models/account';
import { AccountStatus } from '../../models/accountStatus';
import type { Json } from '../../models/record';
import { SocketService } from './SocketService';

export const CONTEXTS = { GLOBAL_CONTEXT: 'APP_GLOBAL_CONTEXT', STATUS_CONTEXT: 'APP_STATUS_CONTEXT' };

/** The channels that the application itself listens to, whatever is on screen. */
export const AppSocketController = {
  /** False when the account is connected already. */
  initiateConnectionToWebSockets: (token: string, account: Account) => SocketService.initialise(token, account.id ?? 0),

  joinChannelBadgesNotifications: (account: Account) =>
    SocketService.joinChannel(`presence-badges-${account.id}`, CONTEXTS.GLOBAL_CONTEXT),

  joinChannelPresence: (account: Account) =>
    SocketService.joinChannel(`presence-account_status-${account.id}`, CONTEXTS.GLOBAL_CONTEXT),

  /** A secure message or a comment has come. Gives the removal of the callback. */
  connectMessageUpdate(callback: (discussionId: number) => void) {
    const read = (payload: Json) => {
      if (payload?.discussion_id) callback(payload.discussion_id);
    };
    const ends = ['add_message', 'add_comment'].map((event) =>
      SocketService.onEvent(event, read, CONTEXTS.GLOBAL_CONTEXT),
    );
    return () => {
      for (const end of ends) end();
    };
  },

  connectBadgesUpdate: (callback: (badges: Json) => void) =>
    SocketService.onEvent('badges', (badges) => badges && callback(badges), CONTEXTS.GLOBAL_CONTEXT),

  /** The presence of anybody whose channel has been joined, by whomever. */
  connectAccountStatusUpdate: (callback: (status: AccountStatus) => void) =>
    SocketService.onEvent(
      'status_update',
      (payload) => {
        if (!payload?.status) return;
        const { type, custom } = payload.status;
        callback(AccountStatus.parse({ id: payload.accountId, type, custom }));
      },
      CONTEXTS.STATUS_CONTEXT,
    ),

  /** Push messages, where no push service reaches the application. */
  connectPushMessages: (callback: (data: Json) => void) =>
    SocketService.onEvent('push', callback, CONTEXTS.GLOBAL_CONTEXT),
};
