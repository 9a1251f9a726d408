import { StyleSheet, View } from 'react-native';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import type { TolvixGlyph } from '../../../main/components/icons/glyphs';
import { TolvaneIconizedLabel } from '../../../main/components/labels/iconizedLabels';
import { Colors, Fonts } from '../../../main/theme';

interface Props {
  onAccept: () => void;
  onDecline: () => void;
  disabled?: boolean;
}

/** The two answers to an invitation, at the bottom of the screen. */
export function AnswerButtons({ onAccept, onDecline, disabled = false }: Props) {
  const button = (text: string, name: TolvixGlyph, color: string, onPress: () => void) => (
    <Touchable
      disabled={disabled}
      onPress={onPress}
      style={[styles.button, disabled && styles.disabled]}
      pressedStyle={styles.pressed}
    >
      <TolvaneIconizedLabel icon={{ name, color }} label={{ text, style: Fonts.small('medium') }} />
    </Touchable>
  );
  return (
    <View style={styles.bar}>
      {button(t('calendar.event.accept'), 'check_circle', Colors.aquaGreen, onAccept)}
      <View style={styles.divider} />
      {button(t('calendar.event.decline'), 'close_circle', Colors.redOrange, onDecline)}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 56 },
  button: { flex: 1, height: '100%', alignItems: 'center', justifyContent: 'center' },
  pressed: { backgroundColor: Colors.surface.highlighted },
  disabled: { opacity: 0.4 },
  divider: { width: 1, height: '60%', backgroundColor: Colors.divider },
});
