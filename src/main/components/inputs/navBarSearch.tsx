import { useState } from 'react';
import { Keyboard, type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { system } from '../../platform/system';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { CancelButton } from '../headers/headerButtons';
import { IconTolvix } from '../icons/glyphs';

interface IconProps {
  onPress: () => void;
  disabled?: boolean;
  hide?: boolean;
}

/** Opens the search of a screen from its header. */
export function NavBarSearchIcon({ onPress, disabled = false, hide = false }: IconProps) {
  if (hide) return null;
  const color = disabled ? Colors.disabledSecondaryText : Colors.secondaryText;
  return <GlyphButton name="search" label={t('search')} color={color} disabled={disabled} onPress={onPress} />;
}

interface InputProps {
  initialValue?: string;
  /** The first text too, before `initialValue`. */
  textValue?: string;
  placeholder?: string;
  onTextChanged?: (text: string) => void;
  /** After the field was emptied by its button. */
  onClear?: () => void;
  /** After iOS's cancel button. */
  onCancel?: () => void;
}

/** Takes the place of the header's title while one searches. */
export function NavBarSearchInput({
  initialValue = '',
  textValue,
  placeholder,
  onTextChanged,
  onClear,
  onCancel,
}: InputProps) {
  const [text, setText] = useState(textValue ?? initialValue);
  const change = (next: string) => {
    setText(next);
    onTextChanged?.(next);
  };
  const clear = () => {
    change('');
    onClear?.();
  };
  const cancel = () => {
    Keyboard.dismiss();
    clear();
    onCancel?.();
  };

  return (
    <View style={styles.row}>
      <TextInput
        autoFocus
        autoCorrect={false}
        aria-label={placeholder}
        value={text}
        onChangeText={change}
        onBlur={Keyboard.dismiss}
        placeholder={placeholder}
        placeholderTextColor={Colors.hexToRGBA(Colors.primary, 0.7)}
        selectionColor={Colors.primary}
        returnKeyType="search"
        style={styles.text}
      />
      {text !== '' && <GlyphButton name="close_circle" label={t('spoken.clear')} onPress={clear} />}
      {system === 'ios' && <CancelButton goBackOnPress={false} onPress={cancel} />}
    </View>
  );
}

/** Leaves the search. */
export function SearchBackButton({ onBackPress, style }: { onBackPress: () => void; style?: StyleProp<ViewStyle> }) {
  return <GlyphButton name="arrow_back" label={t('cancelSearch')} onPress={onBackPress} style={style} />;
}

/** What stands before the field. On iOS that has its own way out. */
export function SearchSign({ onLeave }: { onLeave: () => void }) {
  if (system === 'android') return <SearchBackButton onBackPress={onLeave} />;
  return <IconTolvix name="search" size={Metrics.icons.small} color={Colors.primary} style={styles.sign} />;
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  sign: { margin: Metrics.littleMargin },
  text: {
    ...ApplicationStyles.bareInput,
    ...Fonts.sub(),
    color: Colors.primary,
    flex: 1,
    height: Metrics.navBarHeight,
  },
});
