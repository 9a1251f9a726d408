/*
 * Shows a dropdown through which a shift can be offered in a further way, or nothing when no
 * further offer is possible. The store supplies the token, the pending requests and what the
 * products allow, and from these the component decides whether to render and which ways to list.
 * Choosing a way looks it up in offerWays, which gives both the form to open and the function that
 * begins the request for it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { ModalDropdown } from '../../../main/components/pickers/ModalDropdown';
import { MonitoringAPI } from '../../../main/reporting/analytics';
import { warnMessage } from '../../../main/reporting/errorReporter';
import { getUserToken } from '../../../main/session/authenticationState';
import { getMarketPlaceAvailable, getUnrestrictedPropositionAvailable } from '../../../main/session/products';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { TradeRequest } from '../../../models/trades/tradeRequest';
import { getPendingChangeRequests } from '../shiftTradesState';
import { useTradeSteps } from './TradeHost';
import { canAddOffer, getOfferWays, withAllRequests } from './tradeButtons';

/**
 * The keys must match what getOfferWays returns, and they also complete the translation key
 * trades.options. The begin functions are called detached from TradeRequest, so they must not rely
 * on `this`.
 */
export const offerWays = {
  trade: { form: 'ShiftTradesModalNavigator', icon: 'exchange', begin: TradeRequest.exchange },
  transfer: { form: 'ShiftTransferModalNavigator', icon: 'arrow1', begin: TradeRequest.transfer },
  marketplace: { form: 'ShiftMarketplaceNavigator', icon: 'marketplace', begin: TradeRequest.marketplace },
} as const;

/** Lets the holder offer the shift in one more way. */
export function AddOffer({ shift, isAlwaysPossible = false }: { shift: Schedule; isAlwaysPossible?: boolean }) {
  const token = useSelector(getUserToken);
  const isUnrestricted = useSelector((state) => getUnrestrictedPropositionAvailable(state));
  const hasMarketplace = useSelector((state) => getMarketPlaceAvailable(state, shift.group));
  // The checks and the list of ways use this combined value, while analytics and the new request
  // take the bare shift.
  const whole = withAllRequests(shift, useSelector(getPendingChangeRequests));
  const { openForm } = useTradeSteps();
  // With isAlwaysPossible, ownership and the lack of an agreed request are enough, and neither
  // canAddOffer nor isUnrestricted has a say.
  const isPossible = isAlwaysPossible
    ? shift.isOwner && !whole.agreedRequests.length
    : canAddOffer(whole, isUnrestricted);
  // Stays below the hooks, because React needs the same hooks in the same order on each render,
  // also when isPossible changes in between.
  if (!isPossible) return null;

  // Nothing waits for this call, and a rejection ends as a warning, so failed analytics don't hold
  // up the menu.
  const countPress = () => {
    MonitoringAPI.addAnalyticsAction(token, 'add_offer_button', { groupId: shift.group?.id }).catch((failure) =>
      warnMessage(`Offer Types Menu: ${failure}`),
    );
  };
  return (
    <ModalDropdown
      options={getOfferWays(whole, hasMarketplace)}
      renderRow={(way) => (
        <View style={styles.way}>
          <IconTolvix name={offerWays[way].icon} size={Metrics.icons.small} color={Colors.royalBlue} />
          <Text style={Fonts.sub()}>{t(`trades.options.${way}`)}</Text>
        </View>
      )}
      onOpen={countPress}
      onSelect={(_, way) => {
        // The request is begun only here, so opening the menu and closing it again creates none.
        const { form, begin } = offerWays[way];
        openForm(form, { tradeRequest: begin(shift), isAddingOfferToAlreadyOfferedShift: true });
      }}
      style={styles.row}
    >
      <View style={styles.button}>
        <Text style={styles.text}>{t('trades.multiOffer.initiator.addOffer')}</Text>
        <IconTolvix name="plus_circle_full" size={Metrics.icons.small} color={Colors.linkBlue} />
      </View>
    </ModalDropdown>
  );
}

const styles = StyleSheet.create({
  row: { backgroundColor: Colors.primary, borderBottomWidth: 1, borderColor: Colors.divider },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: Metrics.listItem.normal,
    paddingHorizontal: Metrics.xregularMargin,
  },
  text: { ...Fonts.sub('medium'), color: Colors.linkBlue },
  way: { flexDirection: 'row', alignItems: 'center', gap: Metrics.xregularMargin },
});
