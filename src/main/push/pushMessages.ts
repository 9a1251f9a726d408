import type { Json } from '../../models/record';
import { type NewNotification, notifications, type ShownNotification } from '../platform/notifications';
import { warnMessage } from '../reporting/errorReporter';
import { signals } from '../rest/events';
import { loadToken } from '../storage/authStorage';

const priorities: Record<string, NewNotification['priority']> = {
  high: 'high',
  default: 'default',
  low: 'low',
  min: 'min',
  none: 'min',
};

function typeOf(message: Json): ShownNotification['notificationType'] {
  if (message.is_chat_notification) return 'conversation';
  if (message.is_com_notification) return 'message';
  return message.is_ot_notification ? 'meeting' : 'other';
}

let nameless = 0;

/** The notification that a push message asks for. One without an id stands alone: no other takes its place. */
export function formatNotificationData(text: string): NewNotification {
  const message = JSON.parse(text);
  return {
    id: `${message.notification_id ?? `${Date.now()}-${++nameless}`}`,
    title: `${message.title ?? ''}`,
    body: `${message.body ?? ''}`,
    notificationType: typeOf(message),
    targetId: `${message.target_id ?? ''}`,
    channelId: message.channel || 'default',
    sound: message.sound || undefined,
    priority: priorities[message.priority],
  };
}

const listeners = new Set<(notification: NewNotification) => void>();

/** Hears of each push message that is shown while the application runs. Gives the removal of the listener. */
export function onPushShown(listener: (notification: NewNotification) => void) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Shows a push message, unless nobody is signed in: what still arrives then was meant for the former user. */
export async function onMessageReceived(data: Json) {
  if (!data?.custom_notification || !(await loadToken())) return;
  try {
    const notification = formatNotificationData(data.custom_notification);
    await notifications.show(notification);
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
