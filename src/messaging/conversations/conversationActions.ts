import type { UnknownAction } from '@reduxjs/toolkit';
import { t } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import { withUndo } from '../../main/components/overlays/withUndo';
import { ask } from '../../main/navigation/ask';
import { isGone, sendChange } from '../../main/rest/changes';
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
  getConversations,
} from './conversationsState';
import { MessagingAPI } from './MessagingAPI';
import { openConversation } from './openConversation';
import { tellOfFailure } from './tellOfFailure';

// What the user does with one conversation. Each action tells whether the service has accepted it; what it refused has
// been said by then. A second tap while the first is under way gets the same answer.

interface Way {
  /** What it is from then on. */
  state: ConversationState;
  send: (token: string, conversationId: number) => Promise<unknown>;
  done: (conversationId: number) => UnknownAction;
}

const archive: Way = { state: 'archived', send: MessagingAPI.archiveConversation, done: conversationArchived };
const unarchive: Way = { state: 'available', send: MessagingAPI.unarchiveConversation, done: conversationUnarchived };
const trash: Way = { state: 'trashed', send: MessagingAPI.trashConversation, done: conversationTrashed };
const untrash: Way = { state: 'available', send: MessagingAPI.untrashConversation, done: conversationUntrashed };
const deletion: Way = { state: 'deleted', send: MessagingAPI.deleteTrashedConversation, done: conversationDeleted };

/** By what the conversation was before. */
const waysBack: { [State in ConversationState]?: Way } = { archived: archive, trashed: trash };

const move =
  (way: Way, text: (count: number) => string, addsTo?: string) =>
  (conversationId: number): AsyncAction<Promise<boolean>> =>
  (dispatch, getState) => {
    const change = ({ state, send, done }: Way) => ({
      key: `conversation ${state} ${conversationId}` as const,
      send: (token: string) => send(token, conversationId),
      isMade: (token: string) => {
        const now = MessagingAPI.fetchConversation(token, conversationId);
        return state === 'deleted' ? isGone(now) : now.then((conversation) => conversation.state === state);
      },
      done: done(conversationId),
    });
    const { state: before = 'available' } = getConversationById(getState(), conversationId) ?? {};
    return shared(`${way.state} ${conversationId}`, () =>
      dispatch(withUndo({ ...change(way), text, undo: [change(waysBack[before] ?? unarchive)], addsTo })),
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
    const token = getUserToken(getState());
    const known = getConversations(getState()).map((held) => held.conversationId);
    const created = await sendChange(
      `conversation create ${ids}`,
      () => MessagingAPI.createConversation(token, ids),
      async () => {
        const { conversations } = await MessagingAPI.fetchConversations(token, 1);
        const found = conversations.find(
          (held) =>
            (held.private || !known.includes(held.conversationId)) &&
            held.accountsCount === ids.length &&
            ids.every((id) => id === held.accountId || held.getConverser(id)),
        );
        return found && { id: found.conversationId };
      },
    );
    conversationId = created.id;
  });
  if (conversationId) openConversation(conversationId);
};
