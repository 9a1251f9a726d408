import { StyleSheet } from 'react-native';
import { BannerMessage } from '../main/components/notices/banners';
import { Colors, Fonts, Metrics } from '../main/theme';

const looks = {
  info: { icon: 'info_full', color: Colors.royalBlue },
  warning: { icon: 'warning_full', color: Colors.paleTigerOrange },
  error: { icon: 'error_full', color: Colors.redOrange },
  success: { icon: 'check_circle_full', color: Colors.brightGreen },
} as const;

/** A word about what stands above it, which may hold links. */
export function ProfileBannerMessage({ type, message }: { type: keyof typeof looks; message: string }) {
  const { icon, color } = looks[type];
  return (
    <BannerMessage
      message={message}
      icon={icon}
      iconColor={color}
      iconSize={Metrics.icons.tiny}
      textColor={Colors.primaryText}
      styleMessage={Fonts.xsmall()}
      style={[styles.banner, { backgroundColor: Colors.hexToRGBA(color, 0.15) }]}
    />
  );
}

const styles = StyleSheet.create({
  banner: {
    marginHorizontal: Metrics.regularMargin,
    marginVertical: Metrics.smallMargin,
    borderRadius: Metrics.radius.buttonCorners,
    boxShadow: 'none',
    zIndex: 0,
  },
});
