import { DrawerActions, useNavigation } from '@react-navigation/native';
import { Image, type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { Images } from '../../assets/images';
import { system } from '../../platform/system';
import { Colors, Fonts, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { Touchable } from '../buttons/Touchable';
import type { TolvixGlyph } from '../icons/glyphs';

interface LeavingButtonProps {
  onPress?: () => void;
  /** Whether the screen closes after `onPress`. */
  goBackOnPress?: boolean;
}

function useLeave({ onPress, goBackOnPress = true }: LeavingButtonProps) {
  const navigation = useNavigation();
  return () => {
    onPress?.();
    if (goBackOnPress) navigation.goBack();
  };
}

/** Closes a screen that rose over another. */
export function CloseButton(props: LeavingButtonProps) {
  const leave = useLeave(props);
  if (system === 'ios') return <TextButton left text={t('actions.close')} onPress={leave} />;
  return <GlyphButton name="close" label={t('actions.close')} onPress={leave} />;
}

/** Leaves a form without saving it. */
export function CancelButton(props: LeavingButtonProps) {
  return <GlyphButton name="close" label={t('actions.cancel')} onPress={useLeave(props)} />;
}

export function TextCancelButton({
  isMediumFontSize = false,
  ...props
}: LeavingButtonProps & { isMediumFontSize?: boolean }) {
  const textStyle = Fonts.small(isMediumFontSize ? 'medium' : 'regular');
  return <TextButton text={t('actions.cancel')} textStyle={textStyle} onPress={useLeave(props)} />;
}

interface TextButtonProps {
  text: string;
  onPress?: () => void;
  /** Six digits, since it is thinned while the button is disabled. */
  color?: string;
  disabled?: boolean;
  hidden?: boolean;
  /** Stands at the start of its section. */
  left?: boolean;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

export function TextButton({
  text,
  onPress,
  color = Colors.secondaryText,
  disabled = false,
  hidden = false,
  left = false,
  style,
  textStyle,
}: TextButtonProps) {
  if (hidden) return null;
  return (
    <Touchable disabled={disabled} onPress={onPress} style={[styles.textButton, left && styles.left, style]}>
      <Text
        numberOfLines={1}
        style={[Fonts.sub('medium'), textStyle, { color: disabled ? Colors.hexToRGBA(color, 0.5) : color }]}
      >
        {text}
      </Text>
    </Touchable>
  );
}

/** Draws out the menu at the side. */
export function HamburgerButton() {
  const navigation = useNavigation();
  return (
    <Touchable
      aria-label={t('spoken.menu')}
      onPress={() => navigation.dispatch(DrawerActions.openDrawer())}
      style={styles.menuButton}
    >
      <Image source={Images.drawerMenuIcon} />
    </Touchable>
  );
}

interface SendButtonProps {
  color: string;
  onPress: () => void;
  disabled?: boolean;
  disabledColor?: string;
  style?: StyleProp<ViewStyle>;
}

export function SendButton({
  color,
  onPress,
  disabled = false,
  disabledColor = Colors.hexToRGBA(color, 0.5),
  style,
}: SendButtonProps) {
  return (
    <GlyphButton
      testID="sendButton"
      name="send"
      label={t('spoken.send')}
      size={Metrics.icons.little}
      color={disabled ? disabledColor : color}
      disabled={disabled}
      onPress={onPress}
      style={style}
    />
  );
}

interface RemoveButtonProps {
  onPress: () => void;
  /** Whether there is anything to remove. */
  display?: boolean;
  iconName?: TolvixGlyph;
  iconSize?: number;
  iconStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

export function RemoveButton({
  onPress,
  display = false,
  iconName = 'trash',
  iconSize = Metrics.icons.small,
  iconStyle,
  style,
}: RemoveButtonProps) {
  if (!display) return null;
  return (
    <GlyphButton
      testID="removeButton"
      name={iconName}
      label={t('actions.remove')}
      size={iconSize}
      glyphStyle={iconStyle}
      onPress={onPress}
      style={style}
    />
  );
}

export function EditButton({ onPress, icon }: { onPress?: () => void; icon?: { color?: string; size?: number } }) {
  return (
    <GlyphButton
      testID="editButton"
      name="pen_full"
      label={t('actions.edit')}
      size={icon?.size}
      color={icon?.color}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  textButton: {
    minWidth: Metrics.button,
    minHeight: Metrics.button,
    justifyContent: 'center',
    alignItems: 'flex-end',
    paddingHorizontal: Metrics.littleMargin,
  },
  left: { alignItems: 'flex-start' },
  menuButton: { width: Metrics.button, height: Metrics.button, alignItems: 'center', justifyContent: 'center' },
});
