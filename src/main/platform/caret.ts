import type { TextInputChangeEvent } from 'react-native';

/** Where the caret stands after a change of a field's text. The phones tell it, though the event's type doesn't. */
export const caretAfter = ({ nativeEvent }: TextInputChangeEvent) =>
  (nativeEvent as unknown as { selection: { end: number } }).selection.end;
