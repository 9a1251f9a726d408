import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { ApplicationStyles, Colors, Fonts } from '../../../main/theme';
import type { Written } from './mentions';
import { WrittenText } from './WrittenText';

export interface MentionFieldHandle {
  focus: () => void;
}

export interface MentionFieldProps {
  ref?: Ref<MentionFieldHandle>;
  written: Written;
  'aria-label': string;
  placeholder: string;
  maxLength: number;
  /** It grows with its text up to here, and scrolls from then on. */
  maxHeight: number;
  disabled?: boolean;
  /** The caret is absent where it is only told afterwards. */
  onWrite: (text: string, caret?: number) => void;
  onCaret: (caret: number) => void;
  onFocus: () => void;
  onBlur: () => void;
}

/** A field of several lines that shows who is mentioned in it. */
export function MentionField({ ref, written, maxHeight, onWrite, onCaret, ...field }: MentionFieldProps) {
  const input = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }));
  return (
    <TextInput
      {...field}
      ref={input}
      multiline
      placeholderTextColor={Colors.disabledText}
      editable={!field.disabled}
      enablesReturnKeyAutomatically
      onChangeText={(text) => onWrite(text)}
      onSelectionChange={({ nativeEvent }) => onCaret(nativeEvent.selection.end)}
      style={[styles.field, ApplicationStyles.bareInput, { maxHeight }]}
    >
      <WrittenText written={written} />
    </TextInput>
  );
}

const styles = StyleSheet.create({
  field: { ...Fonts.sub(), flex: 1, lineHeight: 22, textAlignVertical: 'center' },
});
