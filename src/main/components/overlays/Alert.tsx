import { t } from '../../../i18n';
import { system } from '../../platform/system';
import { DialogBox, type DialogButton } from './DialogBox';
import { ModalLayer } from './Modal';
import { type OverlayHandle, showOverlay } from './OverlayHost';

interface AlertDescription {
  title?: string;
  message?: string;
  /** Without any, one that says "Ok". */
  buttons?: readonly DialogButton[];
}

/** A text that waits for an answer. Every button closes it, then does its work. */
export function showAlert({ title, message, buttons = [{ text: t('ok') }] }: AlertDescription): OverlayHandle {
  const answer = (button?: DialogButton) => alert.close(() => button?.onPress?.());
  const alert = showOverlay(
    <ModalLayer
      label={title ?? message}
      // Only one answer: leaving is that answer. Among several the back key gives none.
      onClose={() => answer(buttons.length === 1 ? buttons[0] : undefined)}
      closeOnTouchOutside={false}
      style={{ alignItems: 'center', justifyContent: 'center' }}
    >
      <DialogBox
        title={title}
        description={message}
        buttons={buttons.map((button) => ({ ...button, onPress: () => answer(button) }))}
      />
    </ModalLayer>,
    { modal: true },
  );
  return alert;
}

export const Alert = {
  alert: (text: string, buttons?: readonly DialogButton[]) =>
    showAlert({ [system === 'ios' ? 'title' : 'message']: text, buttons }),
};
