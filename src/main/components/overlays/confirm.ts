import { system } from '../../platform/system';
import type { TolvixGlyph } from '../icons/glyphs';
import { BottomMenuDialog } from './BottomMenuDialog';
import { Dialog } from './Dialog';

interface Confirmation {
  title?: string;
  description?: string;
  /** What can be done, and last a way out with the glyph "close". */
  buttons: readonly { text: string; icon?: TolvixGlyph; onPress?: () => unknown }[];
}

/** Asks before something is done: in the dialog, which has a way out of its own, or on iOS in a bottom menu. */
export function confirm({ title, description, buttons }: Confirmation) {
  if (system === 'ios') {
    const options = buttons.map(({ text, ...option }) => ({ title: text, ...option }));
    return BottomMenuDialog.show({ title, description, options, withIcon: true });
  }
  return Dialog.show({
    title,
    description,
    buttons: buttons.filter(({ icon }) => icon !== 'close'),
    onSubmit: ({ onPress }) => onPress?.(),
  });
}
