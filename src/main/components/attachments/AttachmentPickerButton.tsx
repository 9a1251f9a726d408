import { useRef } from 'react';
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { type PickedPicture, photos } from '../../platform/photos';
import { Colors, Fonts, Metrics } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';
import { BottomMenuDialog } from '../overlays/BottomMenuDialog';
import { ToastMessage } from '../overlays/ToastMessage';
import { checkPermissions, permissionMessage } from './checkPermissions';

interface Props {
  /** Gets the picture once it has been made small; none when the user has left without one. */
  addAttachment: (picture: Promise<PickedPicture | undefined>) => void;
  icon?: TolvixGlyph;
  iconColor?: string;
  /** Says beside the pictogram what is added. */
  text?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Takes one picture or picks it on the phone, and hands it over. They are numbered: "Image1.jpg". */
export function AttachmentPickerButton({
  addAttachment,
  icon = 'paperclip',
  iconColor = Colors.primary,
  text,
  disabled = false,
  style,
}: Props) {
  const count = useRef(0);
  const pictureFrom = async (source: typeof photos.pick) => {
    try {
      const [picture] = await source({ small: true });
      if (picture) return { ...picture, fileName: `Image${++count.current}.jpg` };
      ToastMessage({ text: t('profile.cancelPicture') });
    } catch {
      ToastMessage({ text: t('communications.errorAttachment') });
    }
  };
  const takePhoto = async () => {
    if (await checkPermissions(['camera'], permissionMessage('camera'))) addAttachment(pictureFrom(photos.take));
  };
  const choose = () =>
    BottomMenuDialog.show({
      withIcon: true,
      options: [
        { title: t('profile.avatarOptions.camera'), icon: 'camera', onPress: takePhoto },
        {
          title: t('profile.avatarOptions.gallery'),
          icon: 'file_picture',
          onPress: () => addAttachment(pictureFrom(photos.pick)),
        },
        { title: t('profile.cancel'), icon: 'close' },
      ],
    });
  return (
    <Touchable
      aria-label={text ?? t('addAnAttachment')}
      disabled={disabled}
      onPress={choose}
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
