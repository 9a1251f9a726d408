import { AndroidSoftInputModes, KeyboardController } from 'react-native-keyboard-controller';
import { system } from './system';

const modes = {
  pan: AndroidSoftInputModes.SOFT_INPUT_ADJUST_PAN,
  resize: AndroidSoftInputModes.SOFT_INPUT_ADJUST_RESIZE,
};

/** What Android's window does for the keyboard: slide until the field shows, or shrink. iOS leaves it to the screens. */
export function setKeyboardMode(mode: keyof typeof modes) {
  if (system === 'android') KeyboardController.setInputMode(modes[mode]);
}
