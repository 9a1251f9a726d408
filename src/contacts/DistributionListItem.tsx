import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n';
import { IconTolvix } from '../main/components/icons/glyphs';
import { NavigableListItem } from '../main/components/rows/NavigableListItem';
import { RowText } from '../main/components/rows/RowText';
import { Colors, Fonts, Metrics } from '../main/theme';
import type { List } from '../models/list';

interface Props {
  list: List;
  onListPress?: (list: List) => void;
  disabled?: boolean;
  hideArrow?: boolean;
  /** A list with somebody who can't be written to can't be chosen. */
  messagingContext?: boolean;
  showMembersCount?: boolean;
  /** A button at the end, such as one that takes the list away. */
  icon?: ReactNode;
}

export function DistributionListItem({
  list,
  onListPress,
  disabled = false,
  hideArrow,
  messagingContext = false,
  showMembersCount = false,
  icon,
}: Props) {
  const isUnreachable = messagingContext && !list.allHasMessaging;
  const isDisabled = disabled || isUnreachable;
  return (
    <NavigableListItem
      disabled={isDisabled}
      hideArrow={hideArrow}
      onPress={onListPress && (() => onListPress(list))}
      control={icon}
    >
      <View style={[styles.badge, isDisabled && styles.disabled]}>
        <IconTolvix name="distribution_list" size={Metrics.icons.small} color={Colors.primary} />
      </View>
      <RowText
        disabled={isDisabled}
        title={list.name ?? ''}
        subtitle={
          showMembersCount && !isUnreachable
            ? t('communications.members', { count: list.accountsCount ?? 0 })
            : undefined
        }
      >
        {isUnreachable && (
          <View style={styles.warning}>
            <IconTolvix name="warning_full" size={Metrics.icons.smaller} color={Colors.paleTigerOrange} />
            <Text style={styles.reason}>{t('contact.inactiveDistributionList')}</Text>
          </View>
        )}
      </RowText>
    </NavigableListItem>
  );
}

const styles = StyleSheet.create({
  badge: {
    width: Metrics.icons.big,
    height: Metrics.icons.big,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Metrics.radius.circle,
    backgroundColor: Colors.wood,
  },
  disabled: { backgroundColor: Colors.disabledText },
  warning: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  reason: { ...Fonts.small(), flex: 1, lineHeight: 18, color: Colors.onSurface.secondary },
});
