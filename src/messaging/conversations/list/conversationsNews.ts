import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import type { RootState } from '../../../app/store';
import { t } from '../../../i18n';
import { closeOverlays } from '../../../main/components/overlays/OverlayHost';
import { ToastMessage } from '../../../main/components/overlays/ToastMessage';
import { navigationContainer } from '../../../main/navigation/NavigationService';
import { closeRoutes } from '../../../main/navigation/useClose';
import type { NewNotification } from '../../../main/platform/notifications';
import { onPushMessage } from '../../../main/push/pushMessages';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import { SocketService } from '../../../main/sockets/SocketService';
import type { AsyncAction } from '../../../main/store/action';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { Account } from '../../../models/account';
import { type Json, parseList } from '../../../models/record';
import { tellOfExport } from '../../search/conversations/exportActions';
import { getConversationId, getIsScrolledUp, isInView } from '../../thread/conversationThreadState';
import type { Conversation, ConversationState } from '../conversation';
import { leaving } from '../conversationActions';
import { fetchConversation, type ListedState, refreshConversations } from '../conversationsActions';
import {
  getConversationById,
  isShown,
  quitConversation,
  setConversationReadStatus,
  setNotificationsMuting,
  updateConversation,
} from '../conversationsState';
import { hasLeft } from '../MessagingAPI';
import { CONTEXTS, MessagingSocket } from '../MessagingSocket';

// What the service tells while the list is open, whichever of its modes is shown.

/**
 * Whether a message is read as soon as it comes: the user looks at the end of its thread, and has yet to see nothing else
 * there. To read it would read all that is new. An own message only tells where the user is.
 */
export const isReadAtOnce = (state: RootState, conversationId: number, isOwn: boolean) =>
  isInView(state, conversationId) &&
  (isOwn || !(getIsScrolledUp(state) || getConversationById(state, conversationId)?.unreadMessagesCount));

/** The conversations on their way, and whether something has happened there since they were asked for. */
const loading = new Map<number, boolean>();

/** Loads a conversation, and once more when the answer may lack the latest news. */
const load =
  (conversationId: number): AsyncAction<Promise<void>> =>
  async (dispatch) => {
    if (loading.has(conversationId)) {
      loading.set(conversationId, true);
      return;
    }
    do {
      loading.set(conversationId, false);
      await dispatch(fetchConversation(conversationId));
    } while (loading.get(conversationId));
    loading.delete(conversationId);
  };

/** Changes what is held of a conversation. What isn't held, or was given up, is loaded. */
const change =
  (conversationId: number, changed: (held: Conversation, state: RootState) => Conversation): AsyncAction =>
  (dispatch, getState) => {
    const held = getConversationById(getState(), conversationId);
    const isHeld = held && isShown(held);
    if (isHeld) dispatch(updateConversation(changed(held, getState())));
    if (!isHeld || loading.has(conversationId)) dispatch(load(conversationId));
  };

/** The news carries no counts: they go on from those that are held. */
export const messageArrived = (news: Conversation) =>
  change(news.conversationId, (held, state) => {
    const isRead = isReadAtOnce(state, news.conversationId, !!news.read);
    const isNew = !news.read && !isRead;
    const notifies = news.messageType === 'normal' || news.messageType === 'urgent';
    const one = (counts: boolean) => (counts ? 1 : 0);
    return held.update(
      news.merge({
        conversationAccounts: held.conversationAccounts,
        accountsCount: held.accountsCount,
        // What a new message doesn't carry, it doesn't have.
        attachments: news.attachments ?? [],
        messageMentions: news.messageMentions ?? [],
        read: isRead ? held.read : news.read,
        unreadMessagesCount: (held.unreadMessagesCount ?? 0) + one(isNew),
        notificationMessagesCount: (held.notificationMessagesCount ?? 0) + one(isNew && notifies),
        unreadUrgent: held.unreadUrgent || (isNew && news.unreadUrgent),
        messagesCount: (held.messagesCount ?? 0) + 1,
      }),
    );
  });

/** The open conversation hears of its members by itself. */
export const membersChanged =
  (conversationId: number, accountCount: number, accounts: Json[]): AsyncAction =>
  (dispatch, getState) => {
    if (getConversationId(getState()) === conversationId) return;
    const members = parseList(accounts, Account.parse);
    dispatch(change(conversationId, (held) => held.setAccounts(members).setAccountsCount(accountCount)));
  };

/** It was archived, trashed or brought back, here or on another device. */
export const stateChanged =
  (conversationId: number, state: ConversationState, listed: ListedState): AsyncAction =>
  (dispatch, getState) => {
    const held = getConversationById(getState(), conversationId);
    if (held) dispatch(updateConversation(held.setConversationState(state)));
    else if (state === listed) dispatch(load(conversationId));
  };

/** Nobody tells of a new name, but the notifications of a group bear it; without a name, that of who has written. */
export const titleTold =
  ({ notificationType, targetId, title }: NewNotification): AsyncAction =>
  (dispatch, getState) => {
    const held = notificationType === 'conversation' && getConversationById(getState(), Number(targetId));
    if (!held || held.private) return;
    const { conversationName, conversationAccounts } = held;
    const titles = conversationName ? [conversationName] : conversationAccounts.map((account) => account.displayName());
    if (!titles.includes(title)) dispatch(load(held.conversationId));
  };

/** Keeps the list as the service has it, also after a lost connection. */
export function useConversationsNews(listed: ListedState) {
  const dispatch = useDispatch();
  const viewer = useSelector(getSessionAccount);
  const token = useSelector(getUserToken);
  const openId = useSelector(getConversationId);
  const navigation = useNavigation();

  const changeState = useEffectEvent((conversationId: number, state: string) =>
    dispatch(stateChanged(conversationId, state as ConversationState, listed)),
  );
  const leave = useEffectEvent((conversationId: number) => {
    dispatch(quitConversation(conversationId));
    const isOwnWish = leaving.delete(conversationId);
    if (openId !== conversationId) return;
    // Its thread closes with all that lies over it, whatever tab the user looks at.
    const open = navigation.getState()?.routes.slice(1) ?? [];
    const [first, last] = [open[0], open.at(-1)];
    const shown = navigationContainer.getCurrentRoute() as { key: string } | undefined;
    // A question or a menu above it is about the conversation, too.
    if (last && last.key === shown?.key) closeOverlays();
    if (first) closeRoutes(first.key, last?.key);
    if (!isOwnWish) ToastMessage({ text: t('messaging.thread.removed'), duration: 'long' });
  });
  const reload = useEffectEvent(async () => {
    dispatch(refreshConversations(listed));
    // The user may have been removed from it meanwhile.
    if (openId && (await hasLeft(token, openId).catch(() => false))) leave(openId);
  });

  const viewerId = viewer?.id;
  useEffect(() => {
    if (!viewerId) return;
    const account = new Account({ id: viewerId });
    MessagingSocket.joinChannelMessaging(account);
    const ends = [
      MessagingSocket.connectConversationsListUpdate(account, (news) => dispatch(messageArrived(news))),
      MessagingSocket.connectConversationsListReadUpdate(({ readStatus, conversationId }) =>
        dispatch(setConversationReadStatus(readStatus, conversationId)),
      ),
      MessagingSocket.connectConversationsListMuteUpdate(({ conversationId, mutedForever, mutedUntil }) =>
        dispatch(setNotificationsMuting(conversationId, mutedForever, mutedUntil)),
      ),
      MessagingSocket.connectConversationsMembersListUpdate(leave),
      MessagingSocket.connectConversationsListStateUpdate(({ conversationId, state }) =>
        changeState(conversationId, state),
      ),
      MessagingSocket.connectConversationsListMembersListsUpdate(({ conversationId, accountCount, listAccounts }) =>
        dispatch(membersChanged(conversationId, accountCount, listAccounts)),
      ),
      MessagingSocket.connectConversationExportCompleted(({ conversationId, isNewConversation }) =>
        dispatch(tellOfExport(conversationId, isNewConversation)),
      ),
      onPushMessage((notification) => dispatch(titleTold(notification))),
      SocketService.onReturn(reload, CONTEXTS.GLOBAL_CONTEXT),
    ];
    return () => {
      for (const end of ends) end();
      MessagingSocket.leaveChannelMessaging(account);
    };
  }, [viewerId, dispatch]);
}
