import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { t } from '../../i18n';
import { ToastMessage } from '../../main/components/overlays/ToastMessage';
import { openRoute } from '../../main/navigation/NavigationService';
import { getUserToken } from '../../main/session/authenticationState';
import { getBetaMessagingChatAvailable } from '../../main/session/products';
import { getSessionAccount } from '../../main/session/sessionState';
import { useSelector } from '../../main/store/hooks';
import type { Account } from '../../models/account';
import { MessagingAPI } from './MessagingAPI';
import { openConversation } from './openConversation';

/** Opens the private conversation with somebody, unless the user has left the screen before the service answers. */
export function useWriteToAccount() {
  const navigation = useNavigation();
  const token = useSelector(getUserToken);
  const ownId = useSelector(getSessionAccount)?.id;
  const hasMoved = useSelector(getBetaMessagingChatAvailable);
  const isAsking = useRef(false);

  return async ({ id }: Account) => {
    if (!id || !ownId || isAsking.current) return;
    // The chat has moved to another application: its tab says so. Here nobody would see the answers.
    if (hasMoved) return void openRoute('messaging');
    isAsking.current = true;
    try {
      const { id: conversationId } = await MessagingAPI.createConversation(token, [id, ownId]);
      if (navigation.isFocused()) openConversation(conversationId);
    } catch {
      if (navigation.isFocused()) ToastMessage({ text: t('networkError') });
    }
    isAsking.current = false;
  };
}
