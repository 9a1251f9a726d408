import type { Json } from '../../models/record';
import type { NewNotification, ShownNotification } from '../platform/notifications';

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
