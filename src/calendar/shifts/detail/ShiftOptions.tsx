import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { AnswerBar } from '../../../main/components/cards/AnswerBar';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { openRoute } from '../../../main/navigation/NavigationService';
import { getMarketPlaceAvailable, getShiftTradeAvailable } from '../../../main/session/products';
import { useSelector } from '../../../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../../../main/theme';
import type { Schedule } from '../../../models/trades/schedule';
import { offerWays } from '../trades/AddOffer';
import { useTradeSteps } from '../trades/TradeHost';
import { getOfferWays, type OfferWay } from '../trades/tradeButtons';

/** The ways in which the holder can offer the shift, or the word that its group could have them. */
export function ShiftOptions({ shift }: { shift: Schedule }) {
  const canTrade = useSelector((state) => getShiftTradeAvailable(state, shift.group));
  const hasMarketplace = useSelector((state) => getMarketPlaceAvailable(state, shift.group));
  const { openForm } = useTradeSteps();

  const offer = (way: OfferWay) => {
    const { form, begin } = offerWays[way];
    openForm(form, { tradeRequest: begin(shift), isAddingOfferToAlreadyOfferedShift: false });
  };
  return (
    <View style={ApplicationStyles.shadow.top}>
      {canTrade ? (
        <AnswerBar
          opensForms
          answers={getOfferWays(shift, hasMarketplace).map((way) => ({
            text: t(`trades.options.${way}`),
            icon: offerWays[way].icon,
            onPress: () => offer(way),
          }))}
        />
      ) : (
        <Touchable onPress={openPromotion} style={styles.promotion}>
          <IconTolvix name="info" size={Metrics.icons.small} color={Colors.linkBlue} />
          <Text style={styles.text}>{t('promo.productShiftTrade')}</Text>
        </Touchable>
      )}
    </View>
  );
}

const openPromotion = () =>
  openRoute('promoProduct', { image: Images.promoShiftTradeImage, title: t('promo.product.shiftTrade') });

const styles = StyleSheet.create({
  promotion: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.smallerMargin,
    minHeight: 56,
    paddingVertical: Metrics.smallerMargin,
    paddingHorizontal: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  text: { ...Fonts.small('medium'), flexShrink: 1, lineHeight: 20, color: Colors.linkBlue },
});
