import { Fragment } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { NavigableListItem } from '../../../main/components/rows/NavigableListItem';
import { RowText } from '../../../main/components/rows/RowText';
import { openRoute } from '../../../main/navigation/NavigationService';
import { useParams } from '../../../main/navigation/useParams';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors } from '../../../main/theme';
import type { Account } from '../../../models/account';
import type { ChangeRequest } from '../../../models/trades/changeRequest';
import type { Schedule } from '../../../models/trades/schedule';
import { useShift } from '../detail/useShift';
import { useShiftHost } from '../detail/useShiftHost';
import { ShiftNavBar } from '../ShiftNavBar';
import { countMembers, getOfferKinds, getOfferKindText } from './offerKinds';
import { TradeHost } from './TradeHost';
import { CancelActionButton } from './tradeAnswers';
import { getOfferTypesTitle, type OfferKind } from './tradeVariants';

/** The ways in which a shift is offered, as a screen of their own. */
export default function MultiOfferTypesListing() {
  const { shift, keep } = useShift(useParams<'multiOfferTypesListing'>().shift);
  return (
    <TradeHost {...useShiftHost(shift)} keep={keep}>
      <ShiftNavBar title={getOfferTypesTitle(shift)} group={shift.group} />
      <OfferTypes shift={shift} />
    </TradeHost>
  );
}

export function OfferTypes({ shift }: { shift: Schedule }) {
  const me = useSelector(getSessionAccount);
  return (
    <View style={styles.screen}>
      <ScrollView>
        {getOfferKinds(shift).map(([kind, requests]) => (
          <Fragment key={kind}>
            <NavigableListItem onPress={() => openRoute('multiOfferSingleTypeListing', { shift, offerType: kind })}>
              <RowText
                title={getOfferKindText(kind, requests)}
                subtitle={<Text style={styles.count}>{getCountText(shift, kind, requests, me)}</Text>}
              />
            </NavigableListItem>
            <View style={ApplicationStyles.separator} />
          </Fragment>
        ))}
      </ScrollView>
      {shift.isOwner && (
        <View style={styles.footer}>
          <CancelActionButton shift={shift} requests={shift.changeRequests} action="cancel_multi" />
        </View>
      )}
    </View>
  );
}

/** Whom the holder has asked, or what another member has proposed. */
function getCountText(shift: Schedule, kind: OfferKind, requests: ChangeRequest[], account?: Account) {
  if (shift.isOwner) return t('trades.members', { count: countMembers(shift, kind, requests) });
  const [first] = requests;
  if (!first || first.hasType('chosen_task')) return '';
  const proposed = first.propositions.filter(({ task }) => task?.isAssignedTo(account));
  return t('trades.multiOffer.recipient.seeDetailOrPropositionsSent', { count: proposed.length });
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  count: { color: Colors.linkBlue },
  footer: { backgroundColor: Colors.primary, ...ApplicationStyles.shadow.top },
});
