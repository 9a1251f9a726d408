import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';

const MOST_CHARACTERS = 250;
const FEW_LEFT = 20;

interface Props {
  subject: string;
  urgent: boolean;
  onChange: (fields: { subject: string } | { urgent: boolean }) => void;
}

/** What the message is about, and whether it can wait. */
export function ComposeMessageUrgent({ subject, urgent, onChange }: Props) {
  const [isFocused, setFocused] = useState(false);
  const left = MOST_CHARACTERS - subject.length;
  return (
    <View style={styles.row}>
      <TextInput
        aria-label={t('communications.subject')}
        placeholder={t('communications.subject')}
        placeholderTextColor={Colors.onSurface.secondary}
        maxLength={MOST_CHARACTERS}
        value={subject}
        onChangeText={(text) => onChange({ subject: text })}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={styles.field}
      />
      {isFocused && <Text style={[styles.left, left <= FEW_LEFT && styles.few]}>{left}</Text>}
      <GlyphButton
        name={urgent ? 'error_full' : 'error'}
        label={t('communications.urgentMessage')}
        aria-pressed={urgent}
        color={urgent ? Colors.redOrange : Colors.onSurface.secondary}
        onPress={() => onChange({ urgent: !urgent })}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Metrics.listItem.normal,
    paddingLeft: Metrics.xregularMargin,
    paddingRight: Metrics.tightMargin,
  },
  field: { ...ApplicationStyles.bareInput, ...Fonts.sub('medium'), flex: 1, alignSelf: 'stretch' },
  left: { ...Fonts.xsmall(), marginLeft: Metrics.smallerMargin, color: Colors.onSurface.secondary },
  few: { color: Colors.kiss },
});
