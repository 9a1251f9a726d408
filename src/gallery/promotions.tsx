import { t } from '../i18n';
import { Images } from '../main/assets/images';
import { MessagingBetaCard } from '../promo/MessagingBetaCard';
import { PromoBeta } from '../promo/PromoBeta';
import PromoBooking from '../promo/PromoBooking';
import { PromoProduct } from '../promo/PromoProduct';
import PromoScheduling from '../promo/PromoScheduling';
import { PromoGroup, PromoMessage, PromoOnCall } from '../promo/pages';

/** Each fills a screen. */
export const promotions = {
  PromoMessage,
  PromoGroup,
  PromoOnCall,
  PromoBooking,
  PromoScheduling,
  PromoProduct: () => (
    <>
      <MessagingBetaCard />
      <PromoProduct image={Images.promoAddTaskImage} title={t('promo.product.addTask')} />
    </>
  ),
  PromoBeta: () => (
    <PromoBeta
      image={Images.promoBetaMessaging}
      title={t('promo.betaMessaging.title')}
      subtitle={t('promo.betaMessaging.subtitle')}
      buttonText={t('promo.betaMessaging.button')}
    />
  ),
};
