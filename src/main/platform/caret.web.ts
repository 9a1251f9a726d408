import type { caretAfter as caretAfterOnPhone } from './caret';

export const caretAfter: typeof caretAfterOnPhone = ({ nativeEvent, target }) =>
  (target as unknown as HTMLInputElement).selectionEnd ?? nativeEvent.text.length;
