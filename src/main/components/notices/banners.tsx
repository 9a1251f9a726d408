import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { IconQuarrin, IconTolvix, type QuarrinGlyph, type TolvixGlyph } from '../icons/glyphs';
import { HtmlView } from '../text/HtmlView';

/** Says above a list what it shows. */
export function MessagingCurrentSelectionBanner({ text }: { text: string }) {
  return (
    <View style={styles.selection}>
      <Text style={Fonts.xsmall()}>{text}</Text>
    </View>
  );
}

interface InformationMessageProps {
  message: string;
  icon?: { name: TolvixGlyph; color?: string; size?: number };
}

export function InformationMessage({ message, icon = { name: 'info' } }: InformationMessageProps) {
  const { name, color = Colors.royalBlue, size = Metrics.icons.small } = icon;
  return (
    <View style={[styles.information, { borderLeftColor: color }]}>
      <IconTolvix name={name} color={color} size={size} />
      <Text style={styles.informationText}>{message}</Text>
    </View>
  );
}

interface BannerMessageProps {
  /** May hold links and other simple HTML. */
  message: string;
  icon?: TolvixGlyph;
  iconColor?: string;
  iconSize?: number;
  textColor?: string;
  style?: StyleProp<ViewStyle>;
  styleMessage?: TextStyle;
  /** By the name of the HTML tag. */
  htmlMessageStyles?: Record<string, TextStyle>;
  action?: {
    text?: string;
    color?: string;
    icon?: TolvixGlyph;
    iconColor?: string;
    onPress?: () => void;
    style?: StyleProp<TextStyle>;
  };
}

const ICON_SIZE = Fonts.small().fontSize;

/** A notice across the screen. It has no colour of its own: `style` gives it one. */
export function BannerMessage({
  message,
  icon,
  iconSize = ICON_SIZE,
  textColor = Colors.primary,
  iconColor = textColor,
  style,
  styleMessage,
  htmlMessageStyles,
  action,
}: BannerMessageProps) {
  return (
    <View style={[styles.banner, style]}>
      {icon && <IconTolvix name={icon} color={iconColor} size={iconSize} />}
      <View style={styles.message}>
        <HtmlView
          html={`<div>${message}</div>`}
          styles={{ div: { ...Fonts.small(), ...styleMessage, color: textColor }, ...htmlMessageStyles }}
        />
      </View>
      {action?.text && action.onPress && (
        <Touchable onPress={action.onPress} style={styles.action}>
          {action.icon && (
            <IconTolvix name={action.icon} color={action.iconColor ?? action.color ?? textColor} size={iconSize} />
          )}
          <Text style={[Fonts.small('medium'), action.style, { color: action.color ?? textColor }]}>{action.text}</Text>
        </Touchable>
      )}
    </View>
  );
}

interface ErrorMessageProps {
  icon: QuarrinGlyph;
  iconSize?: number;
  text: string;
}

export function ErrorMessage({ icon, iconSize = Metrics.icons.small, text }: ErrorMessageProps) {
  return (
    <View role="alert" style={styles.error}>
      <IconQuarrin name={icon} size={iconSize} color={Colors.kiss} />
      <Text numberOfLines={1} style={styles.errorText}>
        {text}
      </Text>
    </View>
  );
}

interface SectionBannerProps {
  label: string;
  backgroundColor?: string;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** A band of colour with a name; `SectionTitle` is the quiet form for lists. */
export function SectionBanner({
  label,
  backgroundColor = Colors.primaryText,
  color = Colors.secondaryText,
  style,
}: SectionBannerProps) {
  return (
    <View style={[styles.section, { backgroundColor }, style]}>
      <Text role="heading" style={[Fonts.small(), { color }]}>
        {label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  selection: {
    paddingHorizontal: Metrics.xregularMargin,
    paddingVertical: Metrics.smallerMargin,
    backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.15),
  },
  information: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: Metrics.smallMargin,
    borderWidth: Metrics.border.tiny,
    borderColor: Colors.hexToRGBA(Colors.linkBlue, 0.3),
    borderLeftWidth: Metrics.border.small,
    backgroundColor: Colors.primary,
  },
  informationText: { ...Fonts.small(), flex: 1, minWidth: 0, lineHeight: 20, paddingHorizontal: Metrics.smallMargin },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.smallMargin,
    paddingHorizontal: Metrics.xregularMargin,
    paddingVertical: Metrics.smallerMargin,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)',
    zIndex: Metrics.elevation.large,
  },
  message: { flex: 1 },
  action: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallMargin, minHeight: Metrics.button },
  error: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: Metrics.tinyMargin,
  },
  errorText: { ...Fonts.small(), color: Colors.kiss, flexShrink: 1, marginLeft: Metrics.smallMargin },
  section: { paddingHorizontal: Metrics.xregularMargin, paddingVertical: 2 },
});
