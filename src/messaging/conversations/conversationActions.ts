import type { UnknownAction } from '@reduxjs/toolkit';
import { t } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import { withUndo } from '../../main/components/overlays/withUndo';
import { ask } from '../../main/navigation/ask';
import type { RequestFailure } from '../../main/rest/client';
import { shared } from '../../main/rest/latest';
import { getUserToken } from '../../main/session/authenticationState';
import type { AsyncAction } from '../../main/store/action';
import type { Account } from '../../models/account';
import type { Conversation, ConversationState } from './conversation';
import {
  conversationArchived,
  conversationDeleted,
  conversationTrashed,
  conversationUnarchived,
  conversationUntrashed,
  getConversationById,
} from './conversationsState';
import { MessagingAPI } from './MessagingAPI';
import { openConversation } from './openConversation';
import { tellOfFailure } from './tellOfFailure';

// What the user does with one conversation. Each action tells whether the service has accepted it; what it refused has
// been said by then. A second tap while the first is under way gets the same answer.

interface Way {
  send: (token: string, conversationId: number) => Promise<unknown>;
  done: (conversationId: number) => UnknownAction;
}

const archive: Way = { send: MessagingAPI.archiveConversation, done: conversationArchived };
const unarchive: Way = { send: MessagingAPI.unarchiveConversation, done: conversationUnarchived };
const trash: Way = { send: MessagingAPI.trashConversation, done: conversationTrashed };
const untrash: Way = { send: MessagingAPI.untrashConversation, done: conversationUntrashed };
const deletion: Way = { send: MessagingAPI.deleteTrashedConversation, done: conversationDeleted };

/** By what the conversation was before. */
const waysBack: { [State in ConversationState]?: Way } = { archived: archive, trashed: trash };

const move =
  (way: Way, text: (count: number) => string, addsTo?: string) =>
  (conversationId: number): AsyncAction<Promise<boolean>> =>
  (dispatch, getState) => {
    const change = ({ send, done }: Way) => ({
      send: (token: string) => send(token, conversationId),
      done: done(conversationId),
    });
    const { state: before = 'available' } = getConversationById(getState(), conversationId) ?? {};
    const { send, done } = change(way);
    return shared(`${done.type} ${conversationId}`, () =>
      dispatch(withUndo({ send, done, text, undo: [change(waysBack[before] ?? unarchive)], addsTo })),
    );
  };

const inMessages = (count: number) => t('messaging.messagingSnackbar.conversationMovedToMessages', { count });

export const onArchive = move(archive, (count) => t('messaging.archiveSnackbar.conversationArchived', { count }));
export const onUnarchive = move(unarchive, inMessages);
export const onTrash = move(trash, (count) => t('messaging.trashSnackbar.conversationMovedToTrash', { count }));
export const onUntrash = move(untrash, inMessages);
/** For good; "Cancel" brings back all that were deleted while its bar showed. */
export const onDeleteTrash = move(
  deletion,
  (count) => t('messaging.trashSnackbar.conversationPermanentlyDeleted', { count }),
  'deletion',
);

const request =
  (name: string, conversationId: number, send: (token: string) => Promise<unknown>): AsyncAction<Promise<boolean>> =>
  (_dispatch, getState) =>
    shared(`${name} ${conversationId}`, async () => {
      try {
        await send(getUserToken(getState()));
        return true;
      } catch {
        tellOfFailure();
        return false;
      }
    });

/** The duration is in seconds, without one for ever. The bell changes when the service tells of it. */
export const setNotificationsMuting = (conversationId: number, mute: boolean, duration?: number) =>
  request('mute', conversationId, (token) =>
    mute
      ? MessagingAPI.muteNotifications(token, conversationId, duration)
      : MessagingAPI.unmuteNotifications(token, conversationId),
  );

export const onSubmitAddMembers = (conversationId: number, accounts: Account[]) =>
  request('members', conversationId, (token) =>
    MessagingAPI.addConversers(
      token,
      conversationId,
      accounts.map(({ id }) => id),
    ),
  );

/** Looks for people who are to take part, and gives whether some do. */
export const askForMembers =
  ({ conversationId, conversationAccounts, accountId, accountsCount }: Conversation): AsyncAction<Promise<boolean>> =>
  async (_dispatch, getState) => {
    const accountIdsToExclude = [...conversationAccounts.map(({ id }) => id), accountId];
    const question = { multipleSelection: true, accountIdsToExclude, currentAccountsCount: accountsCount };
    const added = await ask('messagingSearch', question, (accounts) => {
      const ids = accounts.map(({ id }) => id);
      return MessagingAPI.addConversers(getUserToken(getState()), conversationId, ids);
    });
    return !!added;
  };

/** Leaves the conversation; it goes from the list when the service tells of it. */
export const leaveConversation =
  (conversationId: number): AsyncAction<Promise<boolean>> =>
  async (_dispatch, getState) => {
    try {
      await MessagingAPI.quitConversation(getUserToken(getState()), conversationId);
      return true;
    } catch (failure) {
      const isLastAdmin = (failure as Partial<RequestFailure>).status === 400;
      Alert.alert(t(isLastAdmin ? 'messaging.information.unableToLeaveAdminTitle' : 'error.unexpectedError'));
      return false;
    }
  };

/** Looks for people, and opens the conversation with them, new or found again. The search stays when that is refused. */
export const writeNewMessage = (): AsyncAction<Promise<void>> => async (_dispatch, getState) => {
  let conversationId: number | undefined;
  await ask('messagingSearch', { multipleSelection: true }, async (accounts) => {
    const ids = accounts.map(({ id }) => id);
    conversationId = (await MessagingAPI.createConversation(getUserToken(getState()), ids)).id;
  });
  if (conversationId) openConversation(conversationId);
};
