import * as Notifications from 'expo-notifications';
import { defineTask } from 'expo-task-manager';

export interface ShownNotification {
  /** A later notification with the same id replaces the earlier one. */
  id: string;
  title: string;
  body: string;
  notificationType: 'conversation' | 'message' | 'other';
  /** The id of the conversation or of the secure message; empty for anything else. */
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
  handleNotification: async () => ({
    shouldShowBanner: true,
    shouldShowList: true,
    shouldPlaySound: true,
    shouldSetBadge: false,
  }),
});

const read = ({ request: { identifier, content } }: Notifications.Notification) =>
  ({
    id: identifier,
    title: content.title ?? '',
    body: content.body ?? '',
    notificationType: content.data?.notificationType,
    targetId: content.data?.targetId ?? '',
  }) as ShownNotification;

/** The phone's notifications, and the push messages that ask for them. */
export const notifications = {
  async askPermission() {
    await Notifications.requestPermissionsAsync();
  },

  /** The address under which push messages reach this phone. */
  getPushToken: async (): Promise<string | undefined> => (await Notifications.getDevicePushTokenAsync()).data,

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
    await Promise.allSettled([
      Notifications.dismissAllNotificationsAsync(),
      Notifications.setBadgeCountAsync(0),
      Notifications.unregisterForNotificationsAsync(),
    ]);
  },
};
