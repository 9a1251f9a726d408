import { ScrollView, StyleSheet, View } from 'react-native';
import { useParams } from '../../../main/navigation/useParams';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Metrics } from '../../../main/theme';
import type { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { useShift } from '../detail/useShift';
import { useShiftHost } from '../detail/useShiftHost';
import { ShiftNavBar } from '../ShiftNavBar';
import { MarketplaceOffer } from './MarketplaceOffer';
import { getOfferKinds, getOfferKindText } from './offerKinds';
import { ShiftRecipientsWaitingList } from './ShiftRecipientsWaitingList';
import { TradeVariants } from './ShiftTradeDetail';
import { TradeHost } from './TradeHost';
import { CancelActionButton } from './tradeAnswers';
import { getKindVariants, getVariantTitle, type OfferKind } from './tradeVariants';

/** One of the ways in which a shift is offered: its requests for the holder, what can be answered for anybody else. */
export default function MultiOfferSingleTypeListing() {
  const params = useParams<'multiOfferSingleTypeListing'>();
  const { shift, keep } = useShift(params.shift);
  const me = useSelector(getSessionAccount);
  const kind = params.offerType;
  const requests = getOfferKinds(shift).find(([name]) => name === kind)?.[1] ?? [];
  const ofKind = shift.set('changeRequests', requests);
  const variants = getKindVariants(ofKind);
  const [variant] = variants;
  const title = shift.isOwner || !variant ? getOfferKindText(kind, requests) : getVariantTitle(variant, ofKind, me);
  return (
    <TradeHost {...useShiftHost(shift)} keep={keep}>
      <ShiftNavBar title={title} group={shift.group} />
      <View style={styles.screen}>
        {shift.isOwner ? (
          <OwnRequests shift={shift} kind={kind} requests={requests} />
        ) : (
          <TradeVariants shift={ofKind} variants={variants} />
        )}
      </View>
    </TradeHost>
  );
}

function OwnRequests({ shift, kind, requests }: { shift: Schedule; kind: OfferKind; requests: ChangeRequest[] }) {
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        {kind === 'marketplace' ? (
          <MarketplaceOffer shift={shift} requests={requests} />
        ) : (
          <ShiftRecipientsWaitingList shift={shift} requests={requests} />
        )}
      </ScrollView>
      {requests.length > 1 && (
        <View style={styles.footer}>
          <CancelActionButton shift={shift} requests={requests} action="cancel_multi_part" />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  content: { paddingBottom: Metrics.largerMargin },
  footer: { backgroundColor: Colors.primary, ...ApplicationStyles.shadow.top },
});
