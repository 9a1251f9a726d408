import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { Card } from '../../../main/components/cards/Card';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { Account } from '../../../models/account';
import type { Schedule } from '../../../models/trades/schedule';

interface Props {
  shift: Schedule;
  /** Who offers the tasks of somebody else. */
  initiator?: Account;
  centeredTitle?: boolean;
  children: ReactNode;
}

/** What several requests or tasks have in common: their group and, below it, what leads to them. */
export function MultiChangeRequestsGroupCard({ shift, initiator, centeredTitle = false, children }: Props) {
  const centred = centeredTitle && styles.centred;
  return (
    <Card>
      {initiator && (
        <Text style={[styles.initiator, centred]}>
          {t('trades.transferInitiatedBy', { initiator: initiator.displayName() })}
        </Text>
      )}
      <Text style={[styles.group, centred]}>{shift.group?.acronym}</Text>
      {children}
    </Card>
  );
}

/** Who offers the tasks for their holder; nobody when it's the holder. */
export function getOtherInitiator(shift: Schedule) {
  const initiator = shift.getChangeRequestsInitiator();
  return Account.areEquals(initiator, shift.offeredTasksAccount) ? undefined : initiator;
}

interface AssigneeProps {
  shift: Schedule;
  hideInitiator?: boolean;
  /** Stands beside the name. */
  taskCount?: string;
}

/** Whose tasks are on offer. */
export function ShiftAssignee({ shift, hideInitiator = false, taskCount }: AssigneeProps) {
  const owner = shift.offeredTasksAccount;
  return (
    <MultiChangeRequestsGroupCard shift={shift} initiator={hideInitiator ? undefined : getOtherInitiator(shift)}>
      <View style={styles.owner}>
        {owner && <AccountAvatar account={owner} size={40} />}
        <View style={styles.texts}>
          <Text style={styles.label}>{t('notification.historic.assignedTo')}</Text>
          <Text numberOfLines={1} style={styles.name}>
            {owner?.displayName()}
          </Text>
        </View>
        {taskCount && <Text style={styles.count}>{taskCount}</Text>}
      </View>
    </MultiChangeRequestsGroupCard>
  );
}

const styles = StyleSheet.create({
  initiator: {
    ...Fonts.small(),
    color: Colors.onSurface.secondary,
    paddingTop: Metrics.littleMargin,
    paddingBottom: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  group: {
    ...Fonts.small('medium'),
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.hexToRGBA(Colors.linkBlue, 0.1),
  },
  centred: { textAlign: 'center' },
  owner: { flexDirection: 'row', alignItems: 'center', gap: Metrics.xregularMargin, padding: Metrics.xregularMargin },
  texts: { flex: 1 },
  label: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  name: { ...Fonts.sub(), lineHeight: 22 },
  count: Fonts.sub('medium'),
});
