import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { Colors, Fonts } from '../../../main/theme';

interface Props {
  accountsCount: number;
  allSelected: boolean;
  /** More people were found than there is room for. */
  disabled: boolean;
  onToggleAll: () => void;
}

export function MessagingSearchSelectAll({ accountsCount, allSelected, disabled, onToggleAll }: Props) {
  return (
    <NavigableListItem checked={allSelected} disabled={disabled} onPress={onToggleAll}>
      <Text style={[styles.text, disabled && styles.disabled]}>
        {disabled
          ? t('messaging.search.selectAllOverLimit', { count: accountsCount })
          : t('messaging.search.selectAll')}
      </Text>
    </NavigableListItem>
  );
}

const styles = StyleSheet.create({
  text: { ...Fonts.sub('medium'), flexShrink: 1 },
  disabled: { color: Colors.disabledText },
});
