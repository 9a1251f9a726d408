import { useEffect } from 'react';
import { Animated, Image, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Images } from '../assets/images';
import { Touchable } from '../components/buttons/Touchable';
import { useAppearance } from '../components/overlays/OverlayHost';
import { Colors, Fonts, Metrics } from '../theme';
import type { ShownNotification } from './notifications';

const SHOWN_FOR = 6000;

interface NotificationBannerProps {
  notification: ShownNotification;
  onPress: () => void;
  /** Its time is over. */
  onEnd: () => void;
}

/** A notification where there is no tray for it. */
export function NotificationBanner({ notification, onPress, onEnd }: NotificationBannerProps) {
  const { top } = useSafeAreaInsets();
  const { progress } = useAppearance();

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another notification starts the time again
  useEffect(() => {
    const timer = setTimeout(onEnd, SHOWN_FOR);
    return () => clearTimeout(timer);
  }, [notification]);

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [-Metrics.navBarHeight, 0] });
  return (
    <Animated.View
      role="alert"
      style={[styles.banner, { top: top + Metrics.smallerMargin, opacity: progress, transform: [{ translateY }] }]}
    >
      <Touchable onPress={onPress} style={styles.row}>
        <Image source={Images.logoIcon} resizeMode="contain" style={styles.mark} />
        <View style={styles.texts}>
          <Text numberOfLines={1} style={Fonts.small('medium')}>
            {notification.title}
          </Text>
          <Text numberOfLines={2} style={Fonts.small()}>
            {notification.body}
          </Text>
        </View>
      </Touchable>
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
  mark: { width: Metrics.icons.xmedium, height: Metrics.icons.xmedium },
  texts: { flex: 1, gap: Metrics.hairlineMargin },
});
