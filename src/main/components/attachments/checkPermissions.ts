import { t } from '../../../i18n';
import { type PermissionsPossibilities, permissions } from '../../platform/permissions';
import { Alert } from '../overlays/Alert';

export function showDialogToGoToSettings(message: string) {
  Alert.alert(message, [
    { text: t('permission.cancel') },
    { text: t('permission.settings'), onPress: permissions.openSettings },
  ]);
}

/**
 * Whether the user has allowed all of these. What has never been answered is asked for, and counts as refused this time;
 * for what was refused for good, the message leads to the phone's settings.
 */
export async function checkPermissions(kinds: readonly PermissionsPossibilities[], message: string) {
  const statuses = await Promise.all(kinds.map(permissions.statusOf));
  const undecided = kinds.filter((_, index) => statuses[index] === 'denied');
  // One after the other: a phone shows one question at a time.
  for (const kind of undecided) await permissions.request(kind);
  if (undecided.length === 0 && statuses.includes('blocked')) showDialogToGoToSettings(message);
  return statuses.every((status) => status === 'granted');
}

/** The message for one permission, named by the text "permission.…". */
export const permissionMessage = (setting: 'camera' | 'photos' | 'microphone') =>
  t('permission.messageOnePermission', { setting: t(`permission.${setting}`) });
