import { useEffect } from 'react';
import { Animated, Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Images } from '../assets/images';
import { type OverlayHandle, showOverlay, useAppearance } from '../components/overlays/OverlayHost';
import { Colors, Fonts, Metrics } from '../theme';
import type { notifications as phoneNotifications, ShownNotification } from './notifications';

const SHOWN_FOR = 6000;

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
  askPermission: async () => {},
  getPushToken: async () => undefined,
  onPushToken: () => () => {},
  onPushMessage: () => () => {},

  async show({ id, title, body, notificationType, targetId }) {
    const notification = { id, title, body, notificationType, targetId };
    const content = <Banner notification={notification} />;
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

function Banner({ notification }: { notification: ShownNotification }) {
  const { top } = useSafeAreaInsets();
  const { progress } = useAppearance();

  useEffect(() => {
    const timer = setTimeout(() => withdraw(notification.id), SHOWN_FOR);
    return () => clearTimeout(timer);
  }, [notification]);

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [-Metrics.navBarHeight, 0] });
  return (
    <Animated.View
      role="alert"
      style={[styles.banner, { top: top + Metrics.smallerMargin, opacity: progress, transform: [{ translateY }] }]}
    >
      <Pressable role="button" onPress={() => press(notification)} style={styles.row}>
        <Image source={Images.logoIcon} style={styles.mark} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={Fonts.small('medium')}>
            {notification.title}
          </Text>
          <Text numberOfLines={2} style={Fonts.small()}>
            {notification.body}
          </Text>
        </View>
      </Pressable>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    left: Metrics.smallerMargin,
    right: Metrics.smallerMargin,
    borderRadius: Metrics.radius.bubble,
    backgroundColor: Colors.primary,
    boxShadow: '0 4px 20px rgba(24, 33, 48, 0.28)',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.littleMargin, padding: Metrics.littleMargin },
  mark: { width: Metrics.icons.xmedium, height: Metrics.icons.xmedium, resizeMode: 'contain' },
  texts: { flex: 1, gap: Metrics.hairlineMargin },
});
