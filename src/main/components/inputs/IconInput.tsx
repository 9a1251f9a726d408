import { useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '../../../i18n';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { IconTolvix, type TolvixGlyph } from '../icons/glyphs';

interface Props {
  content?: string;
  icon?: TolvixGlyph;
  /** The field's name, shown above it once there is something in it or about to be. */
  header?: string;
  placeholder?: string;
  placeholderTextColor?: string;
  /** `Infinity` for no limit. */
  maxLength?: number;
  /** Grows with its text. */
  multiline?: boolean;
  autoFocus?: boolean;
  /** What the return key does. */
  submitBehavior?: TextInputProps['submitBehavior'];
  onChangeText?: (text: string) => void;
  clearIconColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  clearIconStyle?: StyleProp<TextStyle>;
}

/** A line of a form that is written in. */
export function IconInput({
  content = '',
  icon,
  header,
  placeholder = '',
  placeholderTextColor = Colors.linkBlue,
  maxLength = 1000,
  multiline,
  autoFocus,
  submitBehavior = multiline ? 'newline' : 'submit',
  onChangeText,
  clearIconColor = Colors.nightSky,
  containerStyle,
  clearIconStyle,
}: Props) {
  const [focused, setFocused] = useState(false);
  const isOpen = focused || content !== '';

  return (
    <View style={[styles.row, containerStyle]}>
      {icon && <IconTolvix name={icon} size={Metrics.icons.small} color={Colors.wood} style={styles.icon} />}
      <View style={styles.column}>
        {header && isOpen && <Text style={styles.header}>{header}</Text>}
        <TextInput
          aria-label={header ?? placeholder}
          value={content}
          onChangeText={onChangeText}
          maxLength={Number.isFinite(maxLength) ? maxLength : undefined}
          multiline={multiline}
          autoFocus={autoFocus}
          submitBehavior={submitBehavior}
          placeholder={focused ? '' : placeholder}
          placeholderTextColor={placeholderTextColor}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          style={[styles.field, multiline && ApplicationStyles.growingInput]}
        />
      </View>
      {content !== '' && (
        <GlyphButton
          name="close_circle"
          label={t('spoken.clear')}
          size={Metrics.icons.tiny}
          color={clearIconColor}
          glyphStyle={clearIconStyle}
          onPress={() => onChangeText?.('')}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    minHeight: Metrics.listItem.normal,
    paddingLeft: Metrics.xregularMargin,
    paddingRight: Metrics.tightMargin,
    borderBottomWidth: 1,
    borderColor: Colors.divider,
    backgroundColor: Colors.primary,
  },
  icon: { alignSelf: 'center' },
  column: { flex: 1 },
  header: { ...Fonts.xsmall(), color: Colors.onSurface.secondary, paddingTop: Metrics.smallerMargin },
  field: { ...ApplicationStyles.bareInput, ...Fonts.sub(), minHeight: 40, paddingHorizontal: 0, paddingVertical: 9 },
});
