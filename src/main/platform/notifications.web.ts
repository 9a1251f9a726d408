import { createElement } from 'react';
import { type OverlayHandle, showOverlay } from '../components/overlays/OverlayHost';
import { NotificationBanner } from './NotificationBanner';
import type { notifications as phoneNotifications, ShownNotification } from './notifications';

const shown = new Map<string, { notification: ShownNotification; banner: OverlayHandle }>();
let listener: ((notification: ShownNotification) => void) | undefined;
let pressedEarlier: ShownNotification | undefined;

function withdraw(id: string) {
  shown.get(id)?.banner.close();
  shown.delete(id);
}

function press(notification: ShownNotification) {
  withdraw(notification.id);
  if (listener) listener(notification);
  else pressedEarlier = notification;
}

/** The preview has no tray: each notification is a banner for some seconds. */
export const notifications: typeof phoneNotifications = {
  register: async () => {},
  onPushToken: () => () => {},
  onPushMessage: async () => {},

  async show({ id, title, body, notificationType, targetId }) {
    const notification = { id, title, body, notificationType, targetId };
    const [onPress, onEnd] = [() => press(notification), () => withdraw(id)];
    const content = createElement(NotificationBanner, { notification, onPress, onEnd });
    const former = shown.get(id)?.banner;
    former?.update(content);
    shown.set(id, { notification, banner: former ?? showOverlay(content) });
  },

  onPress(onPress) {
    listener = onPress;
    if (pressedEarlier) onPress(pressedEarlier);
    pressedEarlier = undefined;
    return () => {
      listener = undefined;
    };
  },

  getShown: async () => [...shown.values()].map(({ notification }) => notification),
  withdraw: async (id) => withdraw(id),
  setBadgeCount: async () => {},

  async unregister() {
    pressedEarlier = undefined;
    for (const id of [...shown.keys()]) withdraw(id);
  },
};
