import { requireNativeModule } from 'expo';
import * as Notifications from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { t, tCode } from '../../i18n';
import type { Json } from '../../models/record';
import { formatNotificationData } from '../push/customNotification';
import { warnMessage } from '../reporting/errorReporter';
import { camelCase } from '../rest/names';
import { bySystem } from './system';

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
  async handleNotification({ request: { content } }) {
    // A push message without words is only data, which asks for a notification of ours.
    const hasWords = !!(content.title || content.body);
    return { shouldShowBanner: hasWords, shouldShowList: hasWords, shouldPlaySound: hasWords, shouldSetBadge: false };
  },
});

/** What a push message that the phone has shown by itself is about. */
function readAlert({ trigger }: Notifications.NotificationRequest) {
  const text = trigger && 'payload' in trigger && trigger.payload?.custom_notification;
  try {
    return text ? formatNotificationData(`${text}`) : undefined;
  } catch {
    return undefined;
  }
}

function read({ request }: Notifications.Notification): ShownNotification {
  const { identifier, content } = request;
  const { notificationType = 'other', targetId = '' } = readAlert(request) ?? (content.data as Json) ?? {};
  return { id: identifier, title: content.title ?? '', body: content.body ?? '', notificationType, targetId };
}

/** A channel keeps the sound that it was made with, and has its name from it. */
const channelName = (id: string) =>
  id === 'default' ? t('notification.notifications') : tCode('messaging.notifications.sounds.names', camelCase(id));

let permission: Promise<unknown> | undefined;
let unregistering: Promise<unknown> = Promise.resolve();

/** The phone's notifications, and the push messages that ask for them. */
export const notifications = {
  /** Lets push messages reach this phone, whether or not the user wants to see notifications. That is asked once. */
  async register() {
    permission ??= Notifications.requestPermissionsAsync().catch(warnMessage);
    await permission;
    // A logout that is still going on would end the address that is given out now.
    await unregistering;
    // The library would give the first refusal again until the process ends.
    await requireNativeModule('ExpoPushTokenManager').getDevicePushTokenAsync();
  },

  /** Gives the address under which push messages reach this phone, at each registration and when it changes. */
  onPushToken(listener: (token: string) => void) {
    const subscription = Notifications.addPushTokenListener(({ data }) => listener(data));
    return () => subscription.remove();
  },

  /**
   * Every push message, also those that the phone wakes the application for: to be called as the application loads.
   * `isShown` marks those that came with words, which the phone shows by itself.
   */
  async onPushMessage(listener: (data: unknown) => Promise<unknown>) {
    defineTask<Notifications.NotificationTaskPayload>(PUSH_TASK, async ({ data: message }) => {
      if ('data' in message) await listener({ ...message.data, isShown: !!message.notification });
    });
    await Notifications.registerTaskAsync(PUSH_TASK);
  },

  async show({ id, title, body, notificationType, targetId, channelId, sound: file, priority }: NewNotification) {
    const sound = bySystem({ android: file, ios: file?.replace(/mp3$/, 'wav') });
    await Notifications.setNotificationChannelAsync(channelId, {
      name: channelName(channelId),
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
