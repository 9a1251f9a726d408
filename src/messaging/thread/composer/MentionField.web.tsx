import { type CSSProperties, useEffectEvent, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts } from '../../../main/theme';
import type { MentionFieldProps } from './MentionField';
import { WrittenText } from './WrittenText';

/**
 * A browser's field has no colours. So its text is drawn behind it, which also gives the height, and its own letters can't
 * be seen.
 */
export function MentionField({ ref, written, placeholder, maxHeight, onWrite, onCaret, ...field }: MentionFieldProps) {
  const input = useRef<HTMLTextAreaElement>(null);
  const [scrolled, setScrolled] = useState(0);
  useImperativeHandle(ref, () => ({ focus: () => input.current?.focus() }));
  const { text, caret } = written;
  // A text that it is given puts the caret at its end.
  const placeCaret = useEffectEvent(() => {
    if (input.current?.selectionEnd !== caret) input.current?.setSelectionRange(caret, caret);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the text that moves it
  useLayoutEffect(() => placeCaret(), [text]);
  return (
    <View style={[styles.box, { maxHeight }]}>
      <Text aria-hidden style={[styles.text, { transform: [{ translateY: -scrolled }] }]}>
        {!text && <Text style={styles.placeholder}>{placeholder}</Text>}
        <WrittenText written={written} />
        {/* A line break at the end opens a line. */}
        {'\u200b'}
      </Text>
      <textarea
        {...field}
        ref={input}
        value={text}
        onChange={({ target }) => onWrite(target.value, target.selectionEnd)}
        onSelect={({ currentTarget }) => onCaret(currentTarget.selectionEnd)}
        onScroll={({ currentTarget }) => setScrolled(currentTarget.scrollTop)}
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
});
