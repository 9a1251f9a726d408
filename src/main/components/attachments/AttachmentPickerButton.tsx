import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { type PickedPicture, photos } from '../../platform/photos';
import { Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { useThrottledTap } from '../buttons/useThrottledTap';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';
import { ToastMessage } from '../overlays/ToastMessage';

interface Props {
  addAttachment: (picture: PickedPicture) => void;
  icon?: TolvixGlyph;
  iconColor?: string;
  /** Says beside the pictogram what is added. */
  text?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Picks one picture of the phone and hands it over, made small. */
export function AttachmentPickerButton({
  addAttachment,
  icon = 'paperclip',
  iconColor = Colors.primary,
  text,
  disabled = false,
  style,
}: Props) {
  const pick = useThrottledTap(async () => {
    try {
      const [picture] = await photos.pick({ small: true });
      if (picture) addAttachment(picture);
      else ToastMessage({ text: t('profile.cancelPicture') });
    } catch {
      ToastMessage({ text: t('communications.errorAttachment') });
    }
  });
  return (
    <Touchable
      aria-label={text ?? t('addAnAttachment')}
      disabled={disabled}
      onPress={pick}
      style={[styles.button, style]}
    >
      <IconTolvix name={icon} size={Metrics.icons.small} color={iconColor} />
      {text && <Text style={styles.text}>{text}</Text>}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.smallMargin,
    minWidth: Metrics.button,
    minHeight: Metrics.button,
  },
  text: { ...Fonts.sub(), color: Colors.linkBlue },
});
