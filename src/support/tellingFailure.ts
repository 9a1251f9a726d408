import { t } from '../i18n';
import { ToastMessage } from '../main/components/overlays/ToastMessage';
import { UserHasLeft } from '../main/platform/support';

/** Tells the user when the support service has failed, and fails all the same. */
export async function tellingFailure<Answer>(work: Promise<Answer>): Promise<Answer> {
  try {
    return await work;
  } catch (failure) {
    const concernsUser = !(failure instanceof UserHasLeft);
    if (concernsUser) ToastMessage({ text: t('error.unexpectedError'), failure, position: 'center' });
    throw failure;
  }
}
