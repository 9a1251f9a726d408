import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { Colors, Fonts, Metrics, useScaledHeight } from '../../theme';
import { Touchable } from '../buttons/Touchable';
import { IconQuarrin } from '../icons/glyphs';

interface Props {
  text: string;
  height?: number;
  selected?: boolean;
  /** Opens what the chip stands for. */
  onPress?: () => void;
  /** Only a selected chip can be taken away. */
  onDelete?: () => void;
  isAlreadyInvited?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A person or a group that was chosen. */
export function Chip({
  text,
  height = 25,
  selected = false,
  onPress,
  onDelete,
  isAlreadyInvited = false,
  style,
}: Props) {
  const invited = selected ? Colors.brightNightSky : Colors.transparent;
  const words = (
    <Text testID="text" numberOfLines={1} style={[styles.text, selected && styles.selectedText]}>
      {text}
    </Text>
  );
  return (
    <View
      testID="view"
      style={[
        styles.chip,
        { height: useScaledHeight(height), backgroundColor: isAlreadyInvited ? invited : Colors.verydeepblue },
        !selected && styles.outlined,
        style,
      ]}
    >
      {onPress ? (
        <Touchable onPress={onPress} style={styles.press}>
          {words}
        </Touchable>
      ) : (
        words
      )}
      {selected && onDelete && (
        <Touchable testID="chip" aria-label={`${t('actions.remove')} ${text}`} onPress={onDelete} style={styles.delete}>
          <IconQuarrin testID="icon" name="close_8x8" size={10} color={Colors.primary} />
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    paddingHorizontal: Metrics.smallMargin,
    borderRadius: 25,
  },
  outlined: { borderWidth: 1, borderColor: Colors.charcoal },
  text: { ...Fonts.small(), flexShrink: 1, marginHorizontal: Metrics.tinyMargin },
  selectedText: { color: Colors.primary },
  // Both reach beyond the chip, so that a finger finds them.
  press: { flexShrink: 1, height: Metrics.button, justifyContent: 'center', marginVertical: -Metrics.button },
  delete: {
    width: Metrics.button,
    height: Metrics.button,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: -Metrics.button,
    marginLeft: -Metrics.smallMargin,
    marginRight: -Metrics.bigMargin,
  },
});
