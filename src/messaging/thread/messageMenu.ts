import * as Clipboard from 'expo-clipboard';
import { t } from '../../i18n';
import { BottomMenuDialog, type MenuOption } from '../../main/components/overlays/BottomMenuDialog';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { openRoute } from '../../main/navigation/NavigationService';
import { getChatExportPDF } from '../../main/session/products';
import type { AsyncAction } from '../../main/store/action';
import type { ConversationMessage } from '../conversations/conversationMessage';
import { selectConversationRow, updateSelectableRowsList } from './conversationRowsState';
import { getMessageStatus, removePendingAction } from './conversationThreadState';
import { sendWaiting } from './sendingMessages';

/** What can be done with a message. One that the service hasn't yet can only be copied, or given up when it has failed. */
export const openMessageMenu =
  (message: ConversationMessage): AsyncAction =>
  (dispatch, getState) => {
    const copy = async () => {
      await Clipboard.setStringAsync(message.text ?? '');
      SnackBar.show({ text: t('messaging.copyTextSnackBar'), duration: SnackBar.durations.SHORT, hasButton: false });
    };
    const options: MenuOption[] = [];
    if (message.text) options.push({ title: t('messaging.actions.copy'), icon: 'copy', onPress: copy });
    if (getMessageStatus(getState(), message) === 'failure') {
      options.push({
        title: t('messaging.actions.delete'),
        icon: 'trash',
        onPress() {
          dispatch(removePendingAction(message.handshake, 'addMessage'));
          // What has waited for it.
          dispatch(sendWaiting(message.conversationId ?? 0));
        },
      });
    }
    if (message.id && getChatExportPDF(getState())) {
      options.push({
        title: t('messaging.actions.exportPDF'),
        icon: 'media_share',
        onPress() {
          dispatch(updateSelectableRowsList());
          dispatch(selectConversationRow(message.id));
        },
      });
    }
    if (message.id) {
      options.push({
        title: t('messaging.actions.information'),
        icon: 'info',
        onPress: () => openRoute('conversationThreadMessageInfo', { message, context: 'readStatus' }),
      });
    }
    options.push({ title: t('messaging.actions.cancel'), icon: 'close' });
    BottomMenuDialog.show({ options, withIcon: true });
  };
