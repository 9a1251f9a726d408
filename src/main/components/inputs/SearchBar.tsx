import { useRef, useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { t } from '../../../i18n';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { Touchable } from '../buttons/Touchable';

interface Props {
  /** What the screen searches for now. */
  value: string;
  onQueryChange: (query: string) => void;
  placeholder?: string;
  /** The first text of the field, which then keeps its own. */
  defaultValue?: string;
}

/** A search field raised above its screen, which opens wherever it is tapped. */
export function SearchBar({ value, onQueryChange, placeholder = t('trades.search'), defaultValue }: Props) {
  const field = useRef<TextInput>(null);
  const [open, setOpen] = useState(false);
  const focus = () => field.current?.focus();
  const cancel = () => {
    field.current?.clear();
    field.current?.blur();
    onQueryChange('');
  };

  return (
    <Touchable role="none" accessible={false} tabIndex={-1} onPress={focus} style={styles.bar} pressedStyle={null}>
      <TextInput
        ref={field}
        aria-label={placeholder}
        autoCapitalize="words"
        autoCorrect={false}
        defaultValue={defaultValue}
        selectTextOnFocus
        placeholder={placeholder}
        placeholderTextColor={Colors.onSurface.secondary}
        returnKeyType="search"
        onFocus={() => setOpen(true)}
        onBlur={() => setOpen(false)}
        onChangeText={onQueryChange}
        style={styles.text}
      />
      {open || value ? (
        <GlyphButton name="close_circle" label={t('spoken.clear')} color={Colors.linkBlue} onPress={cancel} />
      ) : (
        <GlyphButton name="search" label={placeholder} color={Colors.linkBlue} onPress={focus} />
      )}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  bar: {
    ...ApplicationStyles.shadow.basic,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Metrics.listItem.normal,
    paddingLeft: Metrics.xregularMargin,
    paddingRight: Metrics.tightMargin,
    backgroundColor: Colors.primary,
  },
  text: { ...ApplicationStyles.bareInput, ...Fonts.sub(), flex: 1, alignSelf: 'stretch' },
});
