import type { UnknownAction } from '@reduxjs/toolkit';
import { t } from '../../i18n';
import { Alert } from '../../main/components/overlays/Alert';
import { withUndo } from '../../main/components/overlays/withUndo';
import { ask } from '../../main/navigation/ask';
import { failureText, isGone, isPassing, sendChange } from '../../main/rest/changes';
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
import { hasLeft, MessagingAPI } from './MessagingAPI';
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
      key: `conversation ${conversationId} place: ${state}` as const,
      send: (token: string) => send(token, conversationId),
      isMade: (token: string) => {
        const now = MessagingAPI.fetchConversation(token, conversationId);
        return state === 'deleted' ? isGone(now) : now.then((conversation) => conversation.state === state);
      },
      done: done(conversationId),
    });
    const { state: before = 'available' } = getConversationById(getState(), conversationId) ?? {};
    return shared(`${way.state} ${conversationId} ${getUserToken(getState())}`, () =>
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

export interface ConversationChange {
  /** What of the conversation it settles, and how. */
  name: `${string}: ${string}`;
  send: (token: string) => Promise<unknown>;
  /** Absent where nobody can tell. */
  isMade?: (token: string) => Promise<boolean>;
  onFailure?: (failure: Partial<RequestFailure>) => void;
}

/** What the service has accepted shows when it tells of it. */
export const changeConversation =
  (
    conversationId: number,
    { name, send, isMade, onFailure = tellOfFailure }: ConversationChange,
  ): AsyncAction<Promise<boolean>> =>
  async (_dispatch, getState) => {
    const token = getUserToken(getState());
    try {
      await sendChange(`conversation ${conversationId} ${name}`, () => send(token), isMade && (() => isMade(token)));
      return true;
    } catch (failure) {
      // Another administrator may have been faster.
      if (!isPassing(failure) && (await isMade?.(token).catch(() => false))) return true;
      onFailure(failure as Partial<RequestFailure>);
      return false;
    }
  };

/** The duration is in seconds, without one for ever. */
export const setNotificationsMuting =
  (conversationId: number, mute: boolean, duration?: number): AsyncAction<Promise<boolean>> =>
  (dispatch, getState) => {
    const before = getConversationById(getState(), conversationId)?.mutedUntil;
    const change: ConversationChange = {
      name: `muting: ${mute && duration}`,
      send: (token: string) =>
        mute
          ? MessagingAPI.muteNotifications(token, conversationId, duration)
          : MessagingAPI.unmuteNotifications(token, conversationId),
      async isMade(token: string) {
        const { notificationsOn, mutedForever, mutedUntil } = await MessagingAPI.fetchConversation(
          token,
          conversationId,
        );
        if (!mute) return notificationsOn;
        return duration ? !!mutedUntil && !mutedUntil.isSame(before) : !!mutedForever;
      },
    };
    return dispatch(changeConversation(conversationId, change));
  };

const addMembers = (conversationId: number, accounts: Account[], onFailure?: ConversationChange['onFailure']) => {
  const ids = accounts.map(({ id }) => id);
  return changeConversation(conversationId, {
    name: `member ${ids}: add`,
    send: (token) => MessagingAPI.addConversers(token, conversationId, ids),
    async isMade(token) {
      const members = await MessagingAPI.fetchConversationAccounts(token, conversationId);
      return ids.every((id) => members.some((member) => member.id === id));
    },
    onFailure,
  });
};

export const onSubmitAddMembers = (conversationId: number, accounts: Account[]) => addMembers(conversationId, accounts);

/** Looks for people who are to take part, and gives whether some do. */
export const askForMembers =
  ({ conversationId, conversationAccounts, accountId, accountsCount }: Conversation): AsyncAction<Promise<boolean>> =>
  async (dispatch) => {
    const accountIdsToExclude = [...conversationAccounts.map(({ id }) => id), accountId];
    const question = { multipleSelection: true, accountIdsToExclude, currentAccountsCount: accountsCount };
    const added = await ask('messagingSearch', question, (accounts) =>
      dispatch(
        addMembers(conversationId, accounts, (failure) => {
          throw failure;
        }),
      ),
    );
    return !!added;
  };

/** Those that the user is leaving: of these nobody needs to be told that they have gone. */
export const leaving = new Set<number>();

/** Leaves the conversation; it goes from the list when the service tells of it. */
export const leaveConversation = (conversationId: number) => {
  leaving.add(conversationId);
  return changeConversation(conversationId, {
    name: 'members: leave',
    send: (token) => MessagingAPI.quitConversation(token, conversationId),
    isMade: (token) => hasLeft(token, conversationId),
    onFailure(failure) {
      leaving.delete(conversationId);
      const isLastAdmin = failure.status === 400;
      Alert.alert(
        isLastAdmin
          ? t('messaging.information.unableToLeaveAdminTitle')
          : failureText(failure, t('error.unexpectedError')),
      );
    },
  });
};

/** Looks for people, and opens the conversation with them, new or found again. The search stays when that is refused. */
export const writeNewMessage = (): AsyncAction<Promise<void>> => async (_dispatch, getState) => {
  let conversationId: number | undefined;
  await ask('messagingSearch', { multipleSelection: true }, async (accounts) => {
    const ids = accounts.map(({ id }) => id);
    const token = getUserToken(getState());
    const known = getConversations(getState()).map((held) => held.conversationId);
    const created = await sendChange(
      `conversation with ${ids.join('+')}: create`,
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
