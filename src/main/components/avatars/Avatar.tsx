import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { Account } from '../../../models/account';
import { Colors, Fonts, Metrics } from '../../theme';
import { IconTolvix } from '../icons/glyphs';
import { ChipStatus } from './ChipStatus';

export interface AvatarProps {
  /** Diameter of the circle. */
  size?: number;
  color?: string;
  /** Initials, which a picture covers as soon as it is there. */
  text?: string;
  textColor?: string;
  uri?: string;
  /** Shows a neutral placeholder in place of initials. */
  defaultAvatar?: boolean;
  borderColor?: string;
  isGroup?: boolean;
  /** Adds the presence dot of `account`. */
  showChipStatus?: boolean;
  account?: Account;
  chipStyles?: StyleProp<ViewStyle>;
  renderBadge?: () => ReactNode;
  badgePosition?: 'top' | 'bottom';
  style?: StyleProp<ViewStyle>;
}

/** The circle that stands for a person or a group. */
export function Avatar({
  size = 32,
  color = Colors.nightSky,
  text = '',
  textColor = Colors.primary,
  uri,
  defaultAvatar = false,
  borderColor = Colors.moon,
  isGroup = false,
  showChipStatus = false,
  account,
  chipStyles,
  renderBadge,
  badgePosition = 'top',
  style,
}: AvatarProps) {
  const circle = { width: size, height: size, borderRadius: size / 2 };
  const backgroundColor = defaultAvatar ? Colors.hexToRGBA(Colors.nightSky, 0.5) : color;
  // The dot's centre lies on the circle, whatever its size.
  const corner = size * 0.15;
  return (
    <View style={[styles.box, { width: size + 2 * ROOM, height: size + 2 * ROOM }, style]}>
      <View aria-hidden style={[styles.circle, circle, { backgroundColor }]}>
        {defaultAvatar ? (
          <IconTolvix name="pen_full" size={size / 2.5} color={textColor} />
        ) : (
          <Text allowFontScaling={false} style={[styles.initials, { fontSize: size / 3, color: textColor }]}>
            {text.toUpperCase()}
          </Text>
        )}
        {!!uri && <Image source={uri} recyclingKey={uri} contentFit="cover" style={[styles.picture, circle]} />}
        {!!uri && !isGroup && <View style={[styles.picture, circle, { borderWidth: 1, borderColor }]} />}
      </View>
      {renderBadge && (
        <View style={badgePosition === 'top' ? styles.topBadge : styles.bottomBadge}>{renderBadge()}</View>
      )}
      {showChipStatus && account && (
        <ChipStatus account={account} hideOffline style={[{ right: corner, bottom: corner }, chipStyles]} />
      )}
    </View>
  );
}

/** Around the circle, for what is laid over its edge. Neighbours may use it: the circle itself keeps to the margins. */
const ROOM = Metrics.smallMargin / 2;

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', margin: -ROOM },
  circle: { alignItems: 'center', justifyContent: 'center' },
  initials: { fontFamily: Fonts.type.medium },
  picture: { position: 'absolute' },
  topBadge: { position: 'absolute', top: '2%', right: '2%', borderRadius: Metrics.radius.small },
  bottomBadge: { position: 'absolute', bottom: Metrics.tinyMargin, right: Metrics.tinyMargin },
});
