import { t } from '../../i18n';
import { confirm } from '../../main/components/overlays/confirm';
import { openRoute } from '../../main/navigation/NavigationService';
import type { AsyncAction } from '../../main/store/action';
import type { Conversation } from './conversation';
import { leaveConversation, setNotificationsMuting } from './conversationActions';

const HOUR = 3600;

export type ConfirmationKind =
  | 'NOTIFICATION'
  | 'QUIT'
  /** For the last administrator, who first has to name another one: with a way to do so, or without. */
  | 'PROMOTE_BEFORE_QUIT_NAVIGATE'
  | 'PROMOTE_BEFORE_QUIT';

/** Asks before notifications are switched off or the conversation is left, and then does it. */
export const showConfirmation =
  (kind: ConfirmationKind, conversationId: number): AsyncAction =>
  (dispatch) => {
    const cancel = { text: t('messaging.actions.cancel'), icon: 'close' } as const;
    if (kind === 'NOTIFICATION') {
      const forHours = (count: number) => ({
        text: t('messaging.thread.notification.choices.hours', { count }),
        onPress: () => dispatch(setNotificationsMuting(conversationId, true, count ? count * HOUR : undefined)),
      });
      confirm({
        title: t('messaging.thread.notification.desactivateChoicesTitle'),
        description: t('messaging.thread.notification.desactivateChoicesDescription'),
        buttons: [forHours(1), forHours(8), forHours(24), forHours(0), cancel],
      });
      return;
    }
    if (kind === 'QUIT') {
      const leave = async () => {
        if (await dispatch(leaveConversation(conversationId))) openRoute('messaging');
      };
      confirm({
        title: t('messaging.information.confirmQuitTitle'),
        description: t('messaging.information.confirmQuitDescription'),
        buttons: [{ text: t('messaging.actions.quit'), icon: 'close_circle', onPress: leave }, cancel],
      });
      return;
    }
    const promote = {
      text: t('messaging.actions.choseAdminToQuit'),
      icon: 'doctor',
      onPress: () => openRoute('conversationDetailsMembers'),
    } as const;
    confirm({
      title: t('messaging.information.choseAdminToQuitTitle'),
      description: t('messaging.information.choseAdminToQuitDescription'),
      buttons:
        kind === 'PROMOTE_BEFORE_QUIT_NAVIGATE'
          ? [promote, cancel]
          : [{ text: t('messaging.actions.close'), icon: 'close' }],
    });
  };

/** Muted notifications come back at once; before they are muted, the user says for how long. */
export const toggleNotification =
  ({ conversationId, notificationsOn }: Conversation): AsyncAction =>
  (dispatch) => {
    if (notificationsOn) dispatch(showConfirmation('NOTIFICATION', conversationId));
    else dispatch(setNotificationsMuting(conversationId, false));
  };
