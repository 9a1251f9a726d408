import { openRoute } from '../main/navigation/NavigationService';
import { SystemNotificationSettings } from '../main/platform/notificationSettings';

/** Leads to wherever the sounds and notifications of messages are chosen. */
export function openSounds() {
  if (SystemNotificationSettings.decidesSounds) SystemNotificationSettings.open();
  else openRoute('messagingNotifications', undefined, { keepFirst: true });
}
