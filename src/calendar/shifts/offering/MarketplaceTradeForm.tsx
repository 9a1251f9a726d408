import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Button } from '../../../main/components/buttons/Button';
import { Card } from '../../../main/components/cards/Card';
import { IconQuarrin } from '../../../main/components/icons/glyphs';
import { ModalDropdown } from '../../../main/components/pickers/ModalDropdown';
import { useLoaded } from '../../../main/navigation/useLoaded';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import { MarketplaceOfferTypes } from '../../../models/trades/tradeRequest';
import { ShiftAPI } from '../ShiftAPI';
import { NoMemberWarning } from '../trades/GroupMembersCard';
import { OfferedShift, TradeRequestComment } from './formRows';
import { SendTradeRequest } from './sendButtons';
import { useTradeForm } from './TradeForm';
import { TradeFormScreen } from './TradeFormScreen';

/** Offers a shift to everybody in its group who can take it. */
export default function MarketplaceTradeForm() {
  return (
    <TradeFormScreen button={<SendTradeRequest />}>
      <OfferedShift showAssignedTo={false} />
      <Card>
        <MarketplaceGroupParticipant />
        <View style={ApplicationStyles.separator} />
        <MarketplaceOfferTypePicker />
      </Card>
      <TradeRequestComment />
    </TradeFormScreen>
  );
}

/** The group, and how many of it can take the shift as things are. */
function MarketplaceGroupParticipant() {
  const { tradeRequest } = useTradeForm();
  const { count, hasFailed, load } = useEligibleMembers();
  return (
    <View style={styles.block}>
      <Text style={styles.title}>{t('trades.recipients', { count: count ?? 1 })}</Text>
      <Text style={styles.value}>
        <Text style={styles.medium}>{tradeRequest.getMarketplaceGroupRecipient()?.acronym}</Text>
        {!!count && ` (${t('trades.members', { count })})`}
      </Text>
      {count === 0 && <NoMemberWarning style={styles.warning} />}
      {hasFailed && (
        <View style={styles.failure}>
          <Text style={styles.explanation}>{t('error.simpleError')}</Text>
          <Button theme="light" text={t('retry')} onPress={load} style={styles.retry} />
        </View>
      )}
    </View>
  );
}

function useEligibleMembers() {
  const token = useSelector(getUserToken);
  const myId = useSelector(getSessionAccount)?.id;
  const shiftId = useTradeForm().tradeRequest.tradedShift?.id;
  const { value: ids, ...loading } = useLoaded(() =>
    ShiftAPI.fetchMarketplaceEligiblePhysicians(token, { id: shiftId }),
  );
  return { count: ids?.filter((id) => id !== myId).length, ...loading };
}

const types = Object.values(MarketplaceOfferTypes);

function MarketplaceOfferTypePicker() {
  const { tradeRequest, change } = useTradeForm();
  const type = tradeRequest.marketplaceOfferType;
  const text = t(`trades.marketplaceOfferType.${type ?? 'undefined'}`);
  return (
    <ModalDropdown
      label={t('trades.offerType')}
      options={types.map((other) => t(`trades.marketplaceOfferType.${other}`))}
      value={text}
      onSelect={(index) => change((request) => request.updateMarketplaceOfferType(types[index]))}
    >
      <View style={[styles.block, styles.choice]}>
        <View style={styles.column}>
          <Text style={styles.title}>{t('trades.offerType')}</Text>
          <Text style={[styles.value, styles.link]}>{text}</Text>
        </View>
        <IconQuarrin name="arrow_10x18" size={Metrics.icons.tiny} color={Colors.nightSky} style={styles.arrow} />
      </View>
    </ModalDropdown>
  );
}

const styles = StyleSheet.create({
  block: {
    gap: Metrics.hairlineMargin,
    paddingVertical: Metrics.smallMargin,
    paddingHorizontal: Metrics.xregularMargin,
  },
  choice: { flexDirection: 'row', alignItems: 'center' },
  column: { flex: 1, gap: Metrics.hairlineMargin },
  title: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  value: { ...Fonts.sub(), lineHeight: 22 },
  medium: { fontFamily: Fonts.type.medium },
  link: { color: Colors.linkBlue },
  arrow: { transform: [{ rotate: '90deg' }] },
  warning: { paddingTop: Metrics.smallerMargin },
  failure: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallMargin },
  explanation: { ...Fonts.small(), flex: 1, lineHeight: 20 },
  retry: { marginTop: 0 },
});
