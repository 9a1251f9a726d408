import type { Json } from '../../models/record';
import { type NewNotification, notifications } from '../platform/notifications';
import { warnMessage } from '../reporting/errorReporter';
import { signals } from '../rest/events';
import { loadToken } from '../storage/authStorage';
import { formatNotificationData } from './customNotification';

const listeners = new Set<(notification: NewNotification) => void>();

/** Hears of each push message that comes while the application runs. Gives the removal of the listener. */
export function onPushMessage(listener: (notification: NewNotification) => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/**
 * Shows a push message, unless the phone has done it, or nobody is signed in: what still arrives then was meant for the
 * former user.
 */
export async function onMessageReceived(data: Json) {
  if (!data?.custom_notification || !(await loadToken())) return;
  try {
    const notification = formatNotificationData(data.custom_notification);
    if (!data.isShown) await notifications.show(notification);
    for (const listener of listeners) listener(notification);
    // Of chats and secure messages the sockets tell.
    if (!['conversation', 'message'].includes(notification.notificationType)) signals.emit('outdated');
    return notification.id;
  } catch (failure) {
    warnMessage(failure);
  }
}

/** What these notifications are about has been opened. Callers needn't wait; it never fails. */
export async function removeNotificationsByTargetId(type: 'conversation' | 'message' | 'meeting', id: number) {
  try {
    for (const shown of await notifications.getShown())
      if (shown.notificationType === type && Number(shown.targetId) === id) await notifications.withdraw(shown.id);
  } catch {}
}
