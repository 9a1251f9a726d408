import { StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts, Metrics } from '../../theme';
import { Touchable, type TouchableProps } from '../buttons/Touchable';

interface Props extends Omit<TouchableProps, 'style' | 'children'> {
  text: string;
  selected: boolean;
  /** Stands out although it isn't selected. */
  marked?: boolean;
}

/** A day, an hour or a minute of a picker, in the middle of the room that it is given. */
export function RoundChoice({ text, selected, marked, ...touchable }: Props) {
  return (
    <View style={styles.room}>
      <Touchable {...touchable} style={[styles.circle, selected && styles.selected]} pressedStyle={styles.pressed}>
        <Text
          style={[
            styles.text,
            marked && styles.marked,
            touchable.disabled && styles.disabled,
            selected && styles.selectedText,
          ]}
        >
          {text}
        </Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, height: Metrics.button, alignItems: 'center', justifyContent: 'center' },
  // Seven in a row are narrower on a small phone.
  circle: {
    width: '100%',
    maxWidth: Metrics.button,
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Metrics.button / 2,
  },
  text: { ...Fonts.sub(), lineHeight: 22 },
  pressed: { backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.3) },
  selected: { backgroundColor: Colors.linkBlue },
  marked: { color: Colors.newAccent, fontFamily: Fonts.type.bold },
  disabled: { color: Colors.onSurface.disabled },
  selectedText: { color: Colors.primary, fontFamily: Fonts.type.medium },
});
