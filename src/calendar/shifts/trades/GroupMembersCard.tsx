/*
 * Renders the card of the group to which a shift is offered, with an optional banner on the
 * answers so far and the caller's children under a separator. The number in the banner is taken
 * from the shift's requests, while the number of eligible members is passed in. NoMemberWarning is
 * exported and takes a style, so it can also stand outside the card.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { t } from '../../../i18n';
import { Card } from '../../../main/components/cards/Card';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { Propositions, WaitingForOther } from './states';

interface Props {
  shift: Schedule;
  /** How many members can take it; absent when nobody has counted them. */
  eligibleMembersCount?: number;
  /** Says how the members have answered so far. */
  showBanner?: boolean;
  children?: ReactNode;
}

/** The group that the shift is offered to. */
export function GroupMembersCard({ shift, eligibleMembersCount, showBanner = false, children }: Props) {
  // A marketplace request begun by another account is passed over. Without a match the count is 0,
  // which gives the waiting banner.
  const offer = shift.changeRequests.find((request) => request.isMarketplace() && request.isInitiatedBy(shift.account));
  const count = offer?.propositions.length ?? 0;
  // Zero and absent differ here: 12 adds the count in brackets, 0 adds the warning instead, and
  // undefined adds neither. The double negation keeps a bare 0 from being printed after the
  // acronym.
  return (
    <Card>
      {showBanner && (count ? <Propositions count={count} /> : <WaitingForOther />)}
      <Text style={styles.group}>
        <Text style={styles.acronym}>{shift.group?.acronym}</Text>
        {!!eligibleMembersCount && ` (${t('trades.members', { count: eligibleMembersCount })})`}
      </Text>
      {eligibleMembersCount === 0 && <NoMemberWarning style={styles.warning} />}
      {children && <View style={ApplicationStyles.separator} />}
      {children}
    </Card>
  );
}

/** Nobody can take the shift as things are. */
export function NoMemberWarning({ style }: { style?: StyleProp<ViewStyle> }) {
  // The text has flex 1 so that it wraps beside the icon rather than running past the edge.
  return (
    <View style={[styles.row, style]}>
      <IconTolvix name="warning_full" size={Metrics.icons.small} color={Colors.paleTigerOrange} />
      <Text style={styles.text}>
        <Text style={styles.acronym}>{t('trades.noEligibleMembers')}</Text>
        {'\n'}
        {t('trades.noEligibleMembersTime')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { ...Fonts.sub(), lineHeight: 22, textAlign: 'center', padding: Metrics.xregularMargin },
  acronym: { fontFamily: Fonts.type.medium },
  warning: { paddingHorizontal: Metrics.xregularMargin, paddingBottom: Metrics.xregularMargin },
  row: { flexDirection: 'row', gap: Metrics.smallMargin },
  text: { ...Fonts.small(), flex: 1, lineHeight: 20 },
});
