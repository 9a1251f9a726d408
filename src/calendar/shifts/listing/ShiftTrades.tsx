import { useState } from 'react';
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { CustomizableSceneHeader } from '../../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../../main/components/headers/HeaderTitle';
import { HamburgerButton } from '../../../main/components/headers/headerButtons';
import type { TolvixGlyph } from '../../../main/components/icons/glyphs';
import { OverlaySpinner } from '../../../main/components/overlays/Spinner';
import { ScrollableTabView, TabPage } from '../../../main/components/tabs/ScrollableTabView';
import { trackScreen } from '../../../main/reporting/analytics';
import { getMyRequestsAvailable } from '../../../main/session/products';
import { useDispatch, useSelector } from '../../../main/store/hooks';
import { NotificationsIcon } from '../../../notifications/NotificationsIcon';
import { PromoProduct } from '../../../promo/PromoProduct';
import { fetchMarketplaceOffers, fetchPendingChangeRequests, refreshShiftTrades } from '../shiftTradesActions';
import {
  getMarketplaceOffers,
  getMarketplaceTotal,
  getPendingChangeRequests,
  getShiftTradeCurrentTab,
  ShiftTradeTabs,
  selectTab,
} from '../shiftTradesState';
import { ShiftListingTab } from './ShiftListingTab';

const tabs = [
  { name: ShiftTradeTabs.OFFERS, scene: 'shiftTrades' },
  { name: ShiftTradeTabs.MARKETPLACE, scene: 'marketplace' },
];

/** What the user has asked for or is asked, and what the marketplace offers. */
export default function ShiftTrades() {
  const isAvailable = useSelector((state) => getMyRequestsAvailable(state));
  return (
    <>
      <ListingHeader canRefresh={isAvailable} />
      {isAvailable ? (
        <Listings />
      ) : (
        <PromoProduct image={Images.promoShiftTradeImage} title={t('promo.productShiftTrade')} />
      )}
    </>
  );
}

function ListingHeader({ canRefresh }: { canRefresh: boolean }) {
  const dispatch = useDispatch();
  const [refreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    await dispatch(refreshShiftTrades());
    setRefreshing(false);
  };
  return (
    <>
      <CustomizableSceneHeader
        noElevation
        leftSection={<HamburgerButton />}
        centerSection={<HeaderTitle text={t('calendar.shiftTrades')} />}
        rightSection={
          <>
            <NotificationsIcon />
            {canRefresh && <GlyphButton name="reactivate" label={t('calendar.refresh')} onPress={refresh} />}
          </>
        }
      />
      <OverlaySpinner visible={refreshing} />
    </>
  );
}

function Listings() {
  const dispatch = useDispatch();
  const requests = useSelector(getPendingChangeRequests);
  const offers = useSelector(getMarketplaceOffers);
  const total = useSelector(getMarketplaceTotal);
  const currentTab = useSelector(getShiftTradeCurrentTab);

  const show = (index: number) => {
    const tab = tabs[index];
    if (!tab) return;
    dispatch(selectTab(tab.name));
    trackScreen(tab.scene);
  };
  return (
    <ScrollableTabView
      scrollEnabled={false}
      initialPage={tabs.findIndex(({ name }) => name === currentTab)}
      // Trades that come or go before would end the turn.
      onTurn={show}
    >
      <TabPage tabLabel={t('trades.offers')}>
        <ShiftListingTab
          isShown={currentTab === ShiftTradeTabs.OFFERS}
          shifts={requests}
          fetch={fetchPendingChangeRequests}
          empty={describeNothing('time', 'transfersOrExchange')}
        />
      </TabPage>
      <TabPage tabLabel={t('trades.marketplaceShifts')}>
        <ShiftListingTab
          isShown={currentTab === ShiftTradeTabs.MARKETPLACE}
          shifts={offers}
          total={total}
          fetch={fetchMarketplaceOffers}
          empty={describeNothing('marketplace', 'marketplace')}
        />
      </TabPage>
    </ScrollableTabView>
  );
}

const describeNothing = (icon: TolvixGlyph, list: 'transfersOrExchange' | 'marketplace') => ({
  icon,
  title: t(`trades.blankSlate.${list}.title`),
  subTitle: t(`trades.blankSlate.${list}.text`),
});
