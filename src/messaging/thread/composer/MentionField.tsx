import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, Text, TextInput } from 'react-native';
import { ApplicationStyles, Colors, Fonts } from '../../../main/theme';
import { piecesOf, type Written } from './mentions';

export interface MentionFieldHandle {
  focus: () => void;
}

export interface MentionFieldProps {
  ref?: Ref<MentionFieldHandle>;
  written: Written;
  label: string;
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
export function MentionField({
  ref,
  written,
  label,
  placeholder,
  maxLength,
  maxHeight,
  disabled,
  onWrite,
  onCaret,
  onFocus,
  onBlur,
}: MentionFieldProps) {
  const field = useRef<TextInput>(null);
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus() }));
  return (
    <TextInput
      ref={field}
      multiline
      aria-label={label}
      placeholder={placeholder}
      placeholderTextColor={Colors.disabledText}
      maxLength={maxLength}
      editable={!disabled}
      enablesReturnKeyAutomatically
      onChangeText={(text) => onWrite(text)}
      onSelectionChange={({ nativeEvent }) => onCaret(nativeEvent.selection.end)}
      onFocus={onFocus}
      onBlur={onBlur}
      style={[styles.field, ApplicationStyles.bareInput, { maxHeight }]}
    >
      {piecesOf(written).map(({ text, isMention }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the pieces have nothing else of their own
        <Text key={index} style={isMention && styles.mention}>
          {text}
        </Text>
      ))}
    </TextInput>
  );
}

const styles = StyleSheet.create({
  field: { ...Fonts.sub(), flex: 1, lineHeight: 22, textAlignVertical: 'center' },
  mention: { color: Colors.linkBlue },
});
