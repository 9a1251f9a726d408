import { t } from '../i18n';
import { Images } from '../main/assets/images';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { NotificationsIcon } from '../notifications/NotificationsIcon';
import { PromoPage } from './PromoPage';

export default function PromoBooking() {
  return (
    <>
      <CustomizableSceneHeader
        testID="UIBookingHeader"
        centerSection={<HeaderTitle text={t('sceneHeaderTitle.booking')} />}
        rightSection={<NotificationsIcon />}
      />
      <PromoPage
        image={Images.promoBookingImage}
        productName={t('promo.booking.productName')}
        title={t('promo.booking.title')}
        header={t('promo.booking.header')}
        features={[
          t('promo.booking.feature.manageAllAppointments'),
          t('promo.booking.feature.confirmationsReminders'),
          t('promo.booking.feature.patientBooking'),
        ]}
      />
    </>
  );
}
