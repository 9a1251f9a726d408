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
  isMenu?: boolean;
}

/** A text that waits for an answer. Every button closes it, then does its work. */
export function showAlert({ title, message, buttons = [{ text: t('ok') }], isMenu }: AlertDescription): OverlayHandle {
  const answer = (button?: DialogButton) => alert.close(() => button?.onPress?.());
  const alert = showOverlay(
    <ModalLayer
      label={title ?? message}
      // Only one answer: leaving is that answer. Among several the back key gives none.
      onClose={() => answer(buttons.length === 1 ? buttons[0] : undefined)}
      closeOnTouchOutside={false}
      isMenu={isMenu}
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
  alert: (text: string, buttons?: readonly DialogButton[], isMenu = false) =>
    showAlert({ [system === 'ios' ? 'title' : 'message']: text, buttons, isMenu }),
  /** Asks about what is in front: over something else it would be answered for that. */
  ask: (text: string, buttons: readonly DialogButton[]) => Alert.alert(text, buttons, true),
};
