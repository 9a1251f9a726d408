import { useState } from 'react';
import { t } from '../i18n';
import { AccountAvatar } from '../main/components/avatars/AccountAvatar';
import { IconTextButton } from '../main/components/buttons/IconTextButton';
import { Touchable } from '../main/components/buttons/Touchable';
import type { TolvixGlyph } from '../main/components/icons/glyphs';
import { BottomMenuDialog } from '../main/components/overlays/BottomMenuDialog';
import { ModalDialog } from '../main/components/overlays/ModalDialog';
import { LoadingOverlay } from '../main/components/overlays/Spinner';
import { ToastMessage } from '../main/components/overlays/ToastMessage';
import { afterTransition } from '../main/navigation/afterTransition';
import type { PickedPicture } from '../main/platform/photos';
import { system } from '../main/platform/system';
import type { AsyncAction } from '../main/store/action';
import { useDispatch } from '../main/store/hooks';
import { Colors, Metrics } from '../main/theme';
import type { Account } from '../models/account';
import { deletePicture, updatePicture } from './profileActions';
import { openProfileCamera, openProfileGallery } from './profilePictures';

/** The user's picture, which a tap takes anew, picks from the phone or deletes. */
export function ProfileAvatarOptionsMenu({ account }: { account: Account }) {
  const dispatch = useDispatch();
  const [choosing, setChoosing] = useState(false);
  const [saving, setSaving] = useState(false);

  const save = async (change: AsyncAction<Promise<unknown>>) => {
    setSaving(true);
    try {
      await dispatch(change);
    } catch (failure) {
      ToastMessage({ text: t('requestError'), failure, position: 'center', duration: 'long' });
    }
    setSaving(false);
  };
  const take = (open: () => Promise<PickedPicture | undefined>) => async () => {
    const picture = await open();
    if (picture) await save(updatePicture(picture));
  };

  const options: { title: string; icon: TolvixGlyph; onPress: () => void }[] = [
    { title: t('profile.avatarOptions.camera'), icon: 'camera', onPress: take(openProfileCamera) },
    { title: t('profile.avatarOptions.gallery'), icon: 'photo_gallery', onPress: take(openProfileGallery) },
  ];
  if (account.profilePictureUrl) {
    const title = t('profile.avatarOptions.deletePicture');
    options.push({ title, icon: 'trash', onPress: () => save(deletePicture()) });
  }

  const open = () => {
    if (system === 'android') return setChoosing(true);
    BottomMenuDialog.show({
      title: t('profile.select'),
      withIcon: true,
      optionHeight: 48,
      options: [...options, { title: t('profile.cancel'), icon: 'close' }],
    });
  };

  return (
    <>
      <Touchable aria-label={t('profile.modifyPicture')} onPress={open}>
        <AccountAvatar account={account} size={Metrics.icons.extraLarge} />
      </Touchable>
      <ModalDialog isMenu visible={choosing} onClose={() => setChoosing(false)} title={t('profile.select')}>
        {options.map(({ title, icon, onPress }) => (
          <IconTextButton
            key={title}
            icon={{ name: icon, color: Colors.linkBlue }}
            text={{ title, color: Colors.primaryText }}
            onPress={() => {
              setChoosing(false);
              afterTransition(onPress);
            }}
          />
        ))}
      </ModalDialog>
      <LoadingOverlay visible={saving} />
    </>
  );
}
