import { t } from '../i18n';
import { Images } from '../main/assets/images';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../main/components/headers/HeaderTitle';
import { NotificationsIcon } from '../notifications/NotificationsIcon';
import { PromoPage } from './PromoPage';

export default function PromoScheduling() {
  return (
    <>
      <CustomizableSceneHeader
        testID="UISchedulingHeader"
        centerSection={<HeaderTitle text={t('sceneHeaderTitle.scheduling')} />}
        rightSection={<NotificationsIcon />}
      />
      <PromoPage
        image={Images.promoSchedulingImage}
        productName={t('promo.scheduling.productName')}
        title={t('promo.scheduling.title')}
        header={t('promo.scheduling.header')}
        features={[
          t('promo.scheduling.feature.automatedSchedules'),
          t('promo.scheduling.feature.automatedCompiling'),
          t('promo.scheduling.feature.simplifiedTransfers'),
        ]}
      />
    </>
  );
}
