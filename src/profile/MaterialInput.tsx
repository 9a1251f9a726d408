/*
 * Draws a text field as a row of the profile, with the error below the text and a mark at the
 * row's end. The caller owns the text and the error; the only state kept here is whether the field
 * has the focus, which decides between the button that clears and the glyph that judges.
 */
import { useState } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { t } from '../i18n';
import { GlyphButton } from '../main/components/buttons/GlyphButton';
import { IconTolvix } from '../main/components/icons/glyphs';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../main/theme';
import { DetailRow, fieldInRow } from './DetailRow';

interface Props
  extends Pick<
    TextInputProps,
    | 'secureTextEntry'
    | 'keyboardType'
    | 'autoCapitalize'
    | 'autoComplete'
    | 'maxLength'
    | 'selection'
    | 'onSelectionChange'
    | 'onChange'
    | 'onBlur'
  > {
  value?: string;
  onChangeText: (text: string) => void;
  header: string;
  /**
   * Only the visible title goes; the field keeps the header as its spoken label.
   */
  removeHeaderWhenEmpty?: boolean;
  placeholder?: string;
  /** What is wrong with the text. */
  error?: string;
  /** Says that what has been left is right. */
  showValidIcon?: boolean;
  showBottomBorder?: boolean;
}

export const ClearButton = ({ onPress }: { onPress: () => void }) => (
  <GlyphButton
    name="close_circle"
    label={t('spoken.clear')}
    size={Metrics.icons.little}
    color={Colors.accent}
    onPress={onPress}
  />
);

/** A text field of the profile, which can be cleared and says whether it is right. */
export function MaterialInput({
  value = '',
  onChangeText,
  header,
  removeHeaderWhenEmpty = false,
  placeholder,
  error,
  showValidIcon = false,
  showBottomBorder = true,
  onBlur,
  ...input
}: Props) {
  const [focused, setFocused] = useState(false);
  // The first match wins: while the user types, a filled field offers clearing even if it has an
  // error, whose text still stands below. After that the error comes before the tick, and an empty
  // field never gets a tick.
  const mark = () => {
    if (focused) return value !== '' && <ClearButton onPress={() => onChangeText('')} />;
    if (error) return <IconTolvix name="error_full" size={Metrics.icons.little} color={Colors.brightRed} />;
    if (!showValidIcon || value === '') return null;
    return <IconTolvix name="check_circle_full" size={Metrics.icons.little} color={Colors.brightGreen} />;
  };
  // Being an element and not a string, this is placed by `DetailRow` as it is, without a Text
  // around it.
  const field = (
    <>
      <TextInput
        {...input}
        aria-label={header}
        value={value}
        onChangeText={onChangeText}
        placeholder={placeholder}
        placeholderTextColor={Colors.linkBlue}
        submitBehavior="submit"
        onFocus={() => setFocused(true)}
        onBlur={(event) => {
          // `onBlur` is taken out of the other props so that the caller's handler runs beside the
          // focus change; left among them, it would be overridden here.
          onBlur?.(event);
          setFocused(false);
        }}
        style={styles.field}
      />
      {error && (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      )}
    </>
  );
  return (
    <View style={showBottomBorder && styles.border}>
      <DetailRow title={removeHeaderWhenEmpty && value === '' ? undefined : header} value={field}>
        {mark()}
      </DetailRow>
    </View>
  );
}

const styles = StyleSheet.create({
  border: { borderBottomWidth: 1, borderColor: Colors.divider },
  field: { ...ApplicationStyles.bareInput, ...fieldInRow },
  error: { ...Fonts.xsmall(), color: Colors.kiss, paddingTop: Metrics.tightMargin },
});
