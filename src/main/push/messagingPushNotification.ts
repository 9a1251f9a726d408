import { recordOf } from '../../models/record';
import { action } from '../store/action';

interface MessagingPushNotificationFields {
  openedFromTray?: boolean;
  body?: string;
  /** The id of the conversation or of the secure message. */
  targetId?: number;
  isChatNotification?: boolean;
  isComNotification?: boolean;
  isOtNotification?: boolean;
}

/** A notification that the user tapped, for the screen that opens what it is about. */
export class MessagingPushNotification extends recordOf<MessagingPushNotificationFields>({
  openedFromTray: undefined,
  body: undefined,
  targetId: undefined,
  isChatNotification: undefined,
  isComNotification: undefined,
  isOtNotification: undefined,
}) {}

export const setPushNotification = action(
  'sharedMessaging/SET_MESSAGING_PUSH_NOTIFICATION',
  (notification: MessagingPushNotification) => ({ notification }),
);
/** What the notification is about has been opened. */
export const resetPushNotification = action('sharedMessaging/RESET_MESSAGING_PUSH_NOTIFICATION');
