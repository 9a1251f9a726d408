import * as Notifications from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { warnMessage } from '../reporting/errorReporter';

export interface ShownNotification {
  /** A later notification with the same id replaces the earlier one. */
  id: string;
  title: string;
  body: string;
  /** A meeting is to be handed over. */
  notificationType: 'conversation' | 'message' | 'meeting' | 'other';
  /** The id of the conversation, the secure message or the meeting; empty for anything else. */
  targetId: string;
}

export interface NewNotification extends ShownNotification {
  /** Groups notifications in the phone's settings. A channel keeps the sound that it was made with. */
  channelId: string;
  sound?: string;
  priority?: 'high' | 'default' | 'low' | 'min';
}

const PUSH_TASK = 'push-message';

Notifications.setNotificationHandler({
  async handleNotification({ request: { trigger } }) {
    // A push message is only data: as it comes it would be an empty notification beside the one that it asks for.
    const isOurs = !(trigger && 'type' in trigger && trigger.type === 'push');
    return { shouldShowBanner: isOurs, shouldShowList: isOurs, shouldPlaySound: isOurs, shouldSetBadge: false };
  },
});

const read = ({ request: { identifier, content } }: Notifications.Notification) =>
  ({
    id: identifier,
    title: content.title ?? '',
    body: content.body ?? '',
    notificationType: content.data?.notificationType,
    targetId: content.data?.targetId ?? '',
  }) as ShownNotification;

let unregistering: Promise<unknown> = Promise.resolve();

/** The phone's notifications, and the push messages that ask for them. */
export const notifications = {
  /** Lets push messages reach this phone, whether or not the user wants to see notifications. */
  async register() {
    await Notifications.requestPermissionsAsync().catch(warnMessage);
    // A logout that is still going on would end the address that is given out now.
    await unregistering;
    await Notifications.getDevicePushTokenAsync();
  },

  /** Gives the address under which push messages reach this phone, at each registration and when it changes. */
  onPushToken(listener: (token: string) => void) {
    const subscription = Notifications.addPushTokenListener(({ data }) => listener(data));
    return () => subscription.remove();
  },

  /** Every push message, also those that the phone wakes the application for: to be called as the application loads. */
  async onPushMessage(listener: (data: unknown) => Promise<unknown>) {
    defineTask<Notifications.NotificationTaskPayload>(PUSH_TASK, async ({ data: message }) => {
      if ('data' in message) await listener(message.data);
    });
    await Notifications.registerTaskAsync(PUSH_TASK);
  },

  async show({ id, title, body, notificationType, targetId, channelId, sound, priority }: NewNotification) {
    await Notifications.setNotificationChannelAsync(channelId, {
      name: notificationType,
      importance: Notifications.AndroidImportance.HIGH,
      sound,
    });
    await Notifications.scheduleNotificationAsync({
      identifier: id,
      content: { title, body, sound, priority, data: { notificationType, targetId } },
      trigger: { channelId },
    });
  },

  /** Gives each notification that is pressed once, the one that started the application included. */
  onPress(listener: (notification: ShownNotification) => void) {
    const press = ({ notification }: Notifications.NotificationResponse) => {
      Notifications.clearLastNotificationResponse();
      listener(read(notification));
    };
    const earlier = Notifications.getLastNotificationResponse();
    if (earlier) press(earlier);
    const subscription = Notifications.addNotificationResponseReceivedListener(press);
    return () => subscription.remove();
  },

  getShown: async () => (await Notifications.getPresentedNotificationsAsync()).map(read),

  withdraw: (id: string) => Notifications.dismissNotificationAsync(id),

  async setBadgeCount(count: number) {
    await Notifications.setBadgeCountAsync(count);
  },

  /** Withdraws everything, and push messages reach the phone no more until a new token is asked for. */
  async unregister() {
    Notifications.clearLastNotificationResponse();
    unregistering = Promise.allSettled([
      Notifications.dismissAllNotificationsAsync(),
      Notifications.setBadgeCountAsync(0),
      Notifications.unregisterForNotificationsAsync(),
    ]);
    await unregistering;
  },
};
