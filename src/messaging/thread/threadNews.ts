import { useEffect, useEffectEvent } from 'react';
import { PendoEvents, trackEvent } from '../../main/reporting/analytics';
import { getSessionAccount } from '../../main/session/sessionState';
import { SocketService } from '../../main/sockets/SocketService';
import type { AsyncAction } from '../../main/store/action';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Account } from '../../models/account';
import { type Json, parseList } from '../../models/record';
import type { ConversationMessage } from '../conversations/conversationMessage';
import { fetchConversationAccounts, markConversationAsRead } from '../conversations/conversationsActions';
import {
  getConversationById,
  setConversationReadStatus,
  updateConversation,
  updateConverserAdminRight,
} from '../conversations/conversationsState';
import { isReadAtOnce } from '../conversations/list/conversationsNews';
import { CONTEXTS, MessagingSocket } from '../conversations/MessagingSocket';
import { messageAdded, resetTyping, setTyping } from './conversationThreadState';
import { sendWaiting } from './sendingMessages';

/** What comes under the user's eyes is read; what comes behind another screen, or after other new messages, stays new. */
export const messageCame =
  (conversationId: number, message: ConversationMessage): AsyncAction =>
  (dispatch, getState) => {
    const isRead = isReadAtOnce(getState(), conversationId, message.isOwner());
    dispatch(messageAdded(isRead ? message.setRead() : message));
    if (isRead) dispatch(markConversationAsRead(conversationId)).catch(() => {});
    // Its own answer may have been lost, and what was written after it waits.
    if (message.isOwner()) dispatch(sendWaiting(conversationId));
  };

interface MembersChange {
  conversationId: number;
  addedAccounts: Json[];
  removedAccounts: Json[];
}

export const membersCameOrLeft =
  ({ conversationId, addedAccounts, removedAccounts }: MembersChange): AsyncAction =>
  (dispatch, getState) => {
    let conversation = getConversationById(getState(), conversationId);
    if (!conversation) return;
    for (const account of parseList(addedAccounts, Account.parse)) conversation = conversation.addConverser(account);
    for (const { id } of removedAccounts) conversation = conversation.removeConverser(id);
    dispatch(updateConversation(conversation));
  };

/** Keeps the open thread as the service has it; `refresh` is called when it may have missed something. */
export function useThreadNews(conversationId: number, refresh: () => void) {
  const dispatch = useDispatch();
  const viewerId = useSelector(getSessionAccount)?.id;

  const reload = useEffectEvent(() => {
    dispatch(resetTyping());
    refresh();
    dispatch(fetchConversationAccounts(conversationId));
  });

  // At a start the messages may be there before the connection stands.
  const joined = useEffectEvent((isMember: boolean) => {
    if (isMember) refresh();
  });

  useEffect(() => {
    if (!viewerId) return;
    const viewer = new Account({ id: viewerId });
    MessagingSocket.joinChannelConversation(conversationId).then(joined);
    dispatch(fetchConversationAccounts(conversationId));
    const ends = [
      MessagingSocket.connectConversationUpdate(
        viewer,
        (message) => dispatch(messageCame(conversationId, message)),
        conversationId,
      ),
      MessagingSocket.connectConversationReadStatusUpdate(({ readStatus }) => {
        if (readStatus === 'complete') trackEvent(PendoEvents.ACTION_CHAT_MESSAGE_READ, { conversationId });
        dispatch(setConversationReadStatus(readStatus, conversationId));
      }, conversationId),
      MessagingSocket.connectConversationMembersListUpdate(
        (change) => dispatch(membersCameOrLeft(change)),
        conversationId,
      ),
      MessagingSocket.connectConversationAdminsListUpdate(
        (account) => dispatch(updateConverserAdminRight(account, conversationId)),
        conversationId,
      ),
      MessagingSocket.connectTypingUpdate((account, isActive) => {
        if (!isActive) dispatch(resetTyping());
        else if (account.id !== viewerId) dispatch(setTyping(account));
      }, conversationId),
      SocketService.onReturn(reload, CONTEXTS.CONVERSATION_CONTEXT),
    ];
    return () => {
      for (const end of ends) end();
      MessagingSocket.leaveConversationStatusChannels(conversationId);
      MessagingSocket.leaveConversationChannels(conversationId);
    };
  }, [conversationId, viewerId, dispatch]);
}
