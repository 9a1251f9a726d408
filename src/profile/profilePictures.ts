import { t } from '../i18n';
import { checkPermissions, permissionMessage } from '../main/components/attachments/checkPermissions';
import { ToastMessage } from '../main/components/overlays/ToastMessage';
import { type PickedPicture, photos } from '../main/platform/photos';

/** A square picture, or none: the user may refuse, leave the camera or change their mind. */
async function choose(isAllowed: () => Promise<boolean>, open: () => Promise<PickedPicture[]>) {
  try {
    if (!(await isAllowed())) return undefined;
    const [picture] = await open();
    if (picture) return picture;
  } catch {
    // Told like any other picture that didn't come.
  }
  ToastMessage({ text: t('profile.cancelPicture'), position: 'center', duration: 'long' });
  return undefined;
}

export const openProfileCamera = () => {
  const settings = { firstSetting: t('permission.camera'), secondSetting: t('permission.photos') };
  const message = t('permission.messageMultiplePermissions', settings);
  return choose(
    () => checkPermissions(['camera', 'gallery'], message),
    () => photos.take({ forProfile: true }),
  );
};

export const openProfileGallery = () =>
  choose(
    () => checkPermissions(['gallery'], permissionMessage('photos')),
    () => photos.pick({ forProfile: true }),
  );
