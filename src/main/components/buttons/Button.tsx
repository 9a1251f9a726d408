import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';
import { IconQuarrin } from '../icons/glyphs';
import { Touchable } from './Touchable';

interface ButtonProps {
  theme: 'light' | 'accent' | 'blue' | 'grey' | 'lightBlue';
  text?: string;
  /** In place of a text. */
  children?: ReactNode;
  disabled?: boolean;
  /** Turns a spinner before the label; the button still answers taps. */
  loading?: boolean;
  /** Ends in an arrow. */
  navigable?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  testID?: string;
}

export function Button({
  theme,
  text,
  children,
  disabled = false,
  loading = false,
  navigable = false,
  onPress,
  style,
  textStyle,
  testID,
}: ButtonProps) {
  const label = labels[theme];
  return (
    <Touchable
      testID={testID}
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, styles[theme], disabled && styles.disabled, style]}
      pressedStyle={styles.pressed}
    >
      {loading && <ActivityIndicator size="small" color={label.color} style={styles.spinner} />}
      {children ? (
        <View style={styles.content}>{children}</View>
      ) : (
        <Text numberOfLines={3} style={[label, styles.label, textStyle]}>
          {text}
        </Text>
      )}
      {navigable && (
        <IconQuarrin name="arrow_10x18" color={Colors.linkBlue} size={Metrics.icons.tiny} style={styles.arrow} />
      )}
    </Touchable>
  );
}

const labels = {
  light: { ...Fonts.sub('medium'), color: Colors.linkBlue },
  accent: { ...Fonts.small('medium'), color: Colors.secondaryText },
  blue: { ...Fonts.sub('medium'), color: Colors.secondaryText },
  grey: Fonts.small(),
  lightBlue: { ...Fonts.sub('medium'), color: Colors.linkBlue },
};

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: Metrics.button,
    marginTop: Metrics.smallMargin,
    paddingVertical: Metrics.tinyMargin,
    paddingHorizontal: Metrics.largeMargin,
    borderRadius: Metrics.radius.buttonCorners,
  },
  light: { borderWidth: 1, borderColor: Colors.divider },
  accent: { backgroundColor: Colors.accent },
  blue: { backgroundColor: Colors.linkBlue },
  grey: { margin: Metrics.tinyMargin, backgroundColor: Colors.bone, boxShadow: '0 1px 2px rgba(0, 0, 0, 0.2)' },
  lightBlue: { borderWidth: 1, borderColor: Colors.linkBlue },
  disabled: { opacity: 0.3 },
  pressed: { opacity: 0.6 },
  spinner: { marginRight: Metrics.smallMargin },
  content: { flex: 1 },
  label: { flexShrink: 1, textAlign: 'center' },
  arrow: { marginLeft: Metrics.smallMargin },
});
