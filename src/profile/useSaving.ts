import { useState } from 'react';
import { Keyboard } from 'react-native';
import { t } from '../i18n';
import { ToastMessage } from '../main/components/overlays/ToastMessage';
import { useClose } from '../main/navigation/useClose';
import type { RequestFailure } from '../main/rest/client';

/** For failures that a form has nothing of its own to say about. */
export const sayFailure = (failure: unknown) =>
  ToastMessage({ text: t('error.simpleError'), failure, position: 'center', duration: 'long' });

/**
 * Saves a form and closes it. A refusal leaves all as it was typed; `refused` says what is wrong. A second press while
 * the first is under way does nothing. Gives whether it was saved.
 */
export function useSaving() {
  const [saving, setSaving] = useState(false);
  const close = useClose();
  const save = async (
    send: () => Promise<unknown>,
    refused: (failure: Partial<RequestFailure>) => void = sayFailure,
  ) => {
    if (saving) return false;
    Keyboard.dismiss();
    setSaving(true);
    let isSaved = false;
    try {
      await send();
      close();
      isSaved = true;
    } catch (failure) {
      refused(failure as Partial<RequestFailure>);
    }
    setSaving(false);
    return isSaved;
  };
  return { saving, save };
}
