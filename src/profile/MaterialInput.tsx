import { useState } from 'react';
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native';
import { t } from '../i18n';
import { GlyphButton } from '../main/components/buttons/GlyphButton';
import { IconTolvix } from '../main/components/icons/glyphs';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../main/theme';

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
    style={fieldStyles.clear}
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

  return (
    <View style={[fieldStyles.field, showBottomBorder && fieldStyles.border]}>
      {!(removeHeaderWhenEmpty && value === '') && <Text style={fieldStyles.header}>{header}</Text>}
      <View style={fieldStyles.line}>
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
            onBlur?.(event);
            setFocused(false);
          }}
          style={fieldStyles.text}
        />
        {focused && value !== '' && <ClearButton onPress={() => onChangeText('')} />}
        {!focused && error && <IconTolvix name="error_full" size={Metrics.icons.little} color={Colors.brightRed} />}
        {!focused && !error && showValidIcon && value !== '' && (
          <IconTolvix name="check_circle_full" size={Metrics.icons.little} color={Colors.brightGreen} />
        )}
      </View>
      {error && (
        <Text role="alert" style={fieldStyles.error}>
          {error}
        </Text>
      )}
    </View>
  );
}

export const fieldStyles = StyleSheet.create({
  field: {
    minHeight: Metrics.listItem.large,
    justifyContent: 'center',
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  border: { borderBottomWidth: 1, borderColor: Colors.divider },
  header: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  line: { flexDirection: 'row', alignItems: 'center' },
  text: { ...ApplicationStyles.bareInput, ...Fonts.sub(), flex: 1, minHeight: Metrics.icons.medium },
  // As large as a finger needs, without making the field higher while one types.
  clear: { marginVertical: -Metrics.smallerMargin, marginRight: -Metrics.smallMargin },
  error: { ...Fonts.xsmall(), color: Colors.kiss, paddingTop: Metrics.tightMargin },
});
