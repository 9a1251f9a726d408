import { type CSSProperties, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts } from '../../../main/theme';
import type { MentionFieldProps } from './MentionField';
import { piecesOf } from './mentions';

/**
 * A browser's field has no colours. So its text is drawn behind it, which also gives the height, and its own letters can't
 * be seen.
 */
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
  const field = useRef<HTMLTextAreaElement>(null);
  const [scrolled, setScrolled] = useState(0);
  useImperativeHandle(ref, () => ({ focus: () => field.current?.focus() }));
  const { text, caret } = written;
  // A text that it is given puts the caret at its end.
  const placeCaret = useEffectEvent(() => {
    if (field.current?.selectionEnd !== caret) field.current?.setSelectionRange(caret, caret);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the text that moves it
  useLayoutEffect(() => placeCaret(), [text]);
  return (
    <View style={[styles.box, { maxHeight }]}>
      <Text aria-hidden style={[styles.text, { transform: [{ translateY: -scrolled }] }]}>
        {!text && <Text style={styles.placeholder}>{placeholder}</Text>}
        {piecesOf(written).map((piece, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the pieces have nothing else of their own
          <Text key={index} style={piece.isMention && styles.mention}>
            {piece.text}
          </Text>
        ))}
        {/* A line break at the end opens a line. */}
        {'\u200b'}
      </Text>
      <textarea
        ref={field}
        aria-label={label}
        value={text}
        maxLength={maxLength}
        disabled={disabled}
        onChange={({ target }) => onWrite(target.value, target.selectionEnd)}
        onSelect={({ currentTarget }) => onCaret(currentTarget.selectionEnd)}
        onScroll={({ currentTarget }) => setScrolled(currentTarget.scrollTop)}
        onFocus={onFocus}
        onBlur={onBlur}
        style={area}
      />
    </View>
  );
}

const font = { ...Fonts.sub(), lineHeight: 22 };

const area: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  padding: 0,
  border: 0,
  outline: 0,
  resize: 'none',
  scrollbarWidth: 'none',
  overflowWrap: 'break-word',
  background: 'none',
  fontFamily: font.fontFamily,
  fontSize: font.fontSize,
  lineHeight: `${font.lineHeight}px`,
  color: 'transparent',
  caretColor: Colors.primaryText,
};

const styles = StyleSheet.create({
  box: { flex: 1, overflow: 'hidden' },
  text: font,
  placeholder: { color: Colors.disabledText },
  mention: { color: Colors.linkBlue },
});
