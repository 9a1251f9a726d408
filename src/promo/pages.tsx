import { t } from '../i18n';
import { Images } from '../main/assets/images';
import { PromoPage } from './PromoPage';

export const PromoMessage = () => (
  <PromoPage
    image={Images.promoMessageImage}
    productName={t('promo.message.productName')}
    title={t('promo.messageTitle')}
    features={[
      t('promo.messageFeatureColleagues'),
      t('promo.messageFeatureDivision'),
      t('promo.messageFeatureConsole'),
      t('promo.messageFeatureNotif'),
      t('promo.messageFeatureMute'),
      t('promo.messageFeatureSecure'),
    ]}
  />
);

export const PromoGroup = () => (
  <PromoPage
    image={Images.promoSchedulingImage}
    productName={t('promo.group.productName')}
    title={t('promo.group.title')}
    features={[t('promo.group.feature.synchronizeCalendar'), t('promo.group.feature.manageSchedule')]}
    footer={t('promo.group.footer')}
  />
);

export const PromoOnCall = () => (
  <PromoPage
    image={Images.promoOnCallImage}
    productName={t('promo.onCall.productName')}
    title={t('promo.onCall.title')}
    header={t('promo.onCall.header')}
    features={[
      t('promo.onCall.feature.consultList'),
      t('promo.onCall.feature.findPhysician'),
      t('promo.onCall.feature.contactPhysician'),
    ]}
  />
);
