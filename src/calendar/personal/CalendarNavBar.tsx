import { useState } from 'react';
import { t } from '../../i18n';
import { Images } from '../../main/assets/images';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { HamburgerButton } from '../../main/components/headers/headerButtons';
import { showAlert } from '../../main/components/overlays/Alert';
import { DotsMenu } from '../../main/components/overlays/DotsMenu';
import { OverlaySpinner } from '../../main/components/overlays/Spinner';
import { openRoute } from '../../main/navigation/NavigationService';
import { system } from '../../main/platform/system';
import { getSyncCalendarAvailable } from '../../main/session/products';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors } from '../../main/theme';
import { NotificationsIcon } from '../../notifications/NotificationsIcon';
import { fetchContextualMenu } from './calendarMenuActions';
import { refreshCalendar } from './personalCalendarActions';

/** The header of the calendar's own screens. */
export function CalendarNavBar({ title }: { title?: string }) {
  const [refreshing, setRefreshing] = useState(false);
  const dispatch = useDispatch();
  const refresh = async () => {
    setRefreshing(true);
    await dispatch(refreshCalendar());
    setRefreshing(false);
    dispatch(fetchContextualMenu());
  };

  const synchronizes = useSelector((state) => getSyncCalendarAvailable(state));
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<HamburgerButton />}
        centerSection={title && <HeaderTitle text={title} />}
        rightSection={
          <>
            <NotificationsIcon />
            <DotsMenu
              color={Colors.primary}
              customOptions={[
                { icon: 'filters', title: t('calendar.display'), onPress: () => openRoute('eventDisplaySetting') },
                { icon: 'reactivate', title: t('calendar.refresh'), onPress: refresh },
                { icon: 'sync', title: t('calendar.synchronize'), onPress: () => synchronize(synchronizes) },
              ]}
            />
          </>
        }
      />
      <OverlaySpinner visible={refreshing} />
    </>
  );
}

function synchronize(isAvailable: boolean) {
  if (!isAvailable) {
    openRoute('PromoProductModal', { image: Images.promoSynchronizeImage, title: t('promo.product.synchronize') });
    return;
  }
  const open = () => openRoute('SyncCalendarModal');
  if (system === 'android') {
    open();
    return;
  }
  // Apple wants it said before data leave the application.
  showAlert({
    title: t('calendar.synchronizationAlertTitleIos'),
    message: t('calendar.synchronizationAlertMessageIos'),
    buttons: [{ text: t('ok'), onPress: open }],
  });
}
