import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';
import { AccountTrainees } from './AccountTrainees';

interface Props {
  account: Account;
  trainees?: Account[];
  isRemote?: boolean;
  /** Leads to more about this person. */
  isSelectable?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Who somebody is, and whether they come alone. */
export function AccountDetail({ account, trainees = [], isRemote = false, isSelectable = false, style }: Props) {
  return (
    <View style={[styles.row, style]}>
      <AccountAvatar account={account} inactive={!account.isConfirmed} size={Metrics.icons.big} />
      <View style={styles.column}>
        <Text numberOfLines={2} style={[styles.name, isSelectable && styles.selectable]}>
          {account.displayName()}
        </Text>
        {trainees.length > 0 ? (
          <AccountTrainees trainees={trainees} />
        ) : (
          <Text numberOfLines={2} style={styles.kind}>
            {account.displayKindSpecialty()}
          </Text>
        )}
      </View>
      {isRemote && (
        <IconTolvix
          name="house"
          accessibilityLabel={t('trades.remote')}
          size={Metrics.icons.small}
          color={Colors.wood}
        />
      )}
      {isSelectable && (
        <IconTolvix name="chevron_bold" size={Metrics.icons.xsmaller} color={Colors.accent} style={styles.arrow} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.xregularMargin },
  column: { flex: 1, gap: Metrics.hairlineMargin },
  name: { ...Fonts.sub('medium'), lineHeight: 22 },
  selectable: { color: Colors.accent },
  kind: { ...Fonts.small(), color: Colors.onSurface.secondary, lineHeight: 20 },
  arrow: { transform: [{ rotate: '270deg' }] },
});
