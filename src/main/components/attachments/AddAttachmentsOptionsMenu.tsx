import { useState } from 'react';
import { type StyleProp, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { useStore } from 'react-redux';
import type { RootState } from '../../../app/store';
import { t } from '../../../i18n';
import { Attachment } from '../../../models/attachment';
import { DocumentAPI } from '../../documents/DocumentAPI';
import { afterTransition } from '../../navigation/afterTransition';
import { ask } from '../../navigation/ask';
import { type PickedPicture, photos } from '../../platform/photos';
import { system } from '../../platform/system';
import { getUserToken } from '../../session/authenticationState';
import { getSessionAccount } from '../../session/sessionState';
import { useSelector } from '../../store/hooks';
import { Colors, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { IconTextButton } from '../buttons/IconTextButton';
import { Touchable } from '../buttons/Touchable';
import { useThrottledTap } from '../buttons/useThrottledTap';
import type { TolvixGlyph } from '../icons/glyphs';
import { useIsOpen } from '../lifecycle/useIsOpen';
import { Alert } from '../overlays/Alert';
import { BottomMenuDialog } from '../overlays/BottomMenuDialog';
import { ModalDialog } from '../overlays/ModalDialog';
import { SnackBar } from '../overlays/SnackBar';
import { LoadingOverlay } from '../overlays/Spinner';
import { ToastMessage } from '../overlays/ToastMessage';
import { checkPermissions, permissionMessage } from './checkPermissions';

interface Props {
  /** Where the pictures come from; without one the user chooses. "recordAudio" only calls `toggleRecording`. */
  openingType?: 'camera' | 'gallery' | 'recordAudio';
  /** Receives what has been uploaded. May complete later: until then the screen stays covered. */
  addAttachments?: (attachments: Attachment[]) => unknown;
  /** For who has to know of pictures that are on their way. */
  onUploading?: (isUploading: boolean) => void;
  toggleRecording?: () => void;
  iconName?: TolvixGlyph;
  iconColor?: string;
  /** Says "Add an attachment" in place of the pictogram. */
  displayLabel?: boolean;
  displayLabelStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function canceledUpload() {
  SnackBar.show({ text: t('profile.cancelPicture'), hasButton: false, duration: SnackBar.durations.VERYSHORT });
}

const tellOfFailure = () => ToastMessage({ text: t('requestError') });

/** Uploads pictures for the caller; a failure is told to the user, and to whoever holds the pictures. */
function useUpload({ addAttachments, onUploading }: Pick<Props, 'addAttachments' | 'onUploading'>) {
  const { getState } = useStore<RootState>();
  const account = useSelector(getSessionAccount);
  const [uploading, setUploading] = useState(false);
  const isOpen = useIsOpen();

  const show = (isUploading: boolean) => {
    setUploading(isUploading);
    onUploading?.(isUploading);
  };
  const upload = async (pictures: PickedPicture[], onFailure = tellOfFailure) => {
    // A photo may wait while the session goes on by its renewed token.
    const token = getUserToken(getState());
    if (!token || !account?.id) return;
    show(true);
    await DocumentAPI.storeAttachments(token, account.id, pictures, false, isOpen)
      .then((answers) => isOpen() && addAttachments?.(answers.map(Attachment.parse)))
      .catch((error) => {
        onFailure();
        throw error;
      })
      .finally(() => show(false));
  };
  return { upload, uploading, show };
}

/** Adds pictures to what is being written: taken now, or picked from those on the phone. */
export function AddAttachmentsOptionsMenu({
  openingType,
  addAttachments,
  onUploading,
  toggleRecording,
  iconName = 'camera',
  iconColor = Colors.primary,
  displayLabel = false,
  displayLabelStyle,
  disabled = false,
  style,
}: Props) {
  const [choosing, setChoosing] = useState(false);
  const { upload, uploading, show } = useUpload({ addAttachments, onUploading });

  const takePhoto = async () => {
    if (!(await checkPermissions(['camera'], permissionMessage('camera')).catch(canceledUpload))) return;
    // The camera keeps a photo that could not be uploaded.
    if (system === 'android') await ask('handleCamera', undefined, (photo) => upload([photo]));
    else await uploadTaken(await photos.take().catch(() => []));
  };
  /** The phone's own camera keeps none. */
  const uploadTaken = (photo: PickedPicture[]) =>
    uploadPicked(photo, () =>
      Alert.alert(t('requestError'), [
        { text: t('profile.cancel') },
        { text: t('retry'), onPress: () => uploadTaken(photo) },
      ]),
    );

  const pickPhotos = async () => {
    try {
      if (!(await checkPermissions(['gallery'], permissionMessage('photos')))) return;
      const pictures = await photos.pick({ several: true, onPicked: () => show(true) });
      if (pictures.length === 0) canceledUpload();
      else await uploadPicked(pictures);
    } catch {
      canceledUpload();
    }
    show(false);
  };

  // That it failed has been said.
  const uploadPicked = async (pictures: PickedPicture[], onFailure?: () => void) => {
    if (pictures.length > 0) await upload(pictures, onFailure).catch(() => {});
  };

  const choose = (source: () => void) => () => {
    setChoosing(false);
    afterTransition(source);
  };

  const press = useThrottledTap(() => {
    if (openingType === 'recordAudio') return toggleRecording?.();
    if (openingType) return void (openingType === 'camera' ? takePhoto() : pickPhotos());
    if (system === 'android') return setChoosing(true);
    BottomMenuDialog.show({
      options: [
        { title: t('profile.avatarOptions.camera'), onPress: takePhoto },
        { title: t('profile.avatarOptions.gallery'), onPress: pickPhotos },
        { title: t('profile.cancel') },
      ],
    });
  });

  return (
    <View style={style}>
      {displayLabel ? (
        <Touchable disabled={disabled} onPress={press} style={{ minHeight: Metrics.button, justifyContent: 'center' }}>
          <Text style={displayLabelStyle}>{t('addAnAttachment')}</Text>
        </Touchable>
      ) : (
        <GlyphButton
          testID="attachmentButton"
          name={iconName}
          label={t(openingType ? labels[openingType] : 'addAnAttachment')}
          color={disabled ? Colors.disabled : iconColor}
          disabled={disabled}
          onPress={press}
        />
      )}
      <ModalDialog isMenu visible={choosing} onClose={() => setChoosing(false)} title={t('profile.select')}>
        <IconTextButton
          icon={{ name: 'camera', color: Colors.linkBlue }}
          text={{ title: t('profile.avatarOptions.camera'), color: Colors.primaryText }}
          onPress={choose(takePhoto)}
        />
        <IconTextButton
          icon={{ name: 'file_picture', color: Colors.linkBlue }}
          text={{ title: t('profile.avatarOptions.gallery'), color: Colors.primaryText }}
          onPress={choose(pickPhotos)}
        />
      </ModalDialog>
      <LoadingOverlay visible={uploading} />
    </View>
  );
}

const labels = {
  camera: 'spoken.takePicture',
  gallery: 'profile.avatarOptions.gallery',
  recordAudio: 'spoken.recordAudio',
} as const;
