import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { t } from '../../../i18n';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../theme';
import { GlyphButton } from '../buttons/GlyphButton';
import { IconTolvix } from '../icons/glyphs';
import { Chip } from '../labels/Chip';

interface Props
  extends Pick<TextInputProps, 'autoFocus' | 'placeholder' | 'onBlur' | 'onFocus' | 'onEndEditing' | 'testID'> {
  query: string;
  onTextChanged: (text: string) => void;
  /** Clears the search. */
  onCancel: () => void;
  /** Somebody who was found and chosen; stands in place of the field. */
  selectedOwner?: { id?: number; fullName?: string };
}

/** The search field of a screen. */
export function SearchInput({ query, onTextChanged, onCancel, selectedOwner, ...field }: Props) {
  return (
    <View style={styles.bar}>
      {selectedOwner ? (
        <View style={styles.field}>
          <Chip selected text={selectedOwner.fullName ?? ''} onDelete={onCancel} style={styles.chip} />
        </View>
      ) : (
        <TextInput
          {...field}
          autoCorrect={false}
          aria-label={field.placeholder}
          value={query}
          onChangeText={(text) => onTextChanged(text.trimStart())}
          placeholderTextColor={Colors.onSurface.secondary}
          returnKeyType="search"
          style={[styles.field, styles.text]}
        />
      )}
      {query ? (
        <GlyphButton
          testID="deleteQueryButton"
          name="close_circle"
          label={t('spoken.clear')}
          color={Colors.linkBlue}
          onPress={onCancel}
        />
      ) : (
        <View style={styles.glyph}>
          <IconTolvix name="search" size={Metrics.icons.small} color={Colors.linkBlue} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 54,
    paddingLeft: Metrics.xregularMargin,
    paddingRight: Metrics.tightMargin,
    backgroundColor: Colors.primary,
  },
  field: { flex: 1 },
  text: { ...ApplicationStyles.bareInput, ...Fonts.sub(), alignSelf: 'stretch' },
  chip: { alignSelf: 'flex-start' },
  glyph: { width: Metrics.button, alignItems: 'center' },
});
