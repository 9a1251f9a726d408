import type { setKeyboardMode as setPhoneKeyboardMode } from './keyboardMode';

/** Browsers decide by themselves. */
export const setKeyboardMode: typeof setPhoneKeyboardMode = () => {};
