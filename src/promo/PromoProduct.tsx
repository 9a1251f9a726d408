import { Image, type ImageSourcePropType, ScrollView, StyleSheet, Text } from 'react-native';
import { t } from '../i18n';
import { Button } from '../main/components/buttons/Button';
import { PatternText } from '../main/components/text/PatternText';
import { openAddress } from '../main/platform/openAddress';
import { settings } from '../main/settings';
import { Colors, Fonts, Metrics } from '../main/theme';

export interface PromoProductParams {
  image: ImageSourcePropType;
  title: string;
}

/** Names what a better plan would offer where the user has just asked for it. */
export function PromoProduct({ image, title }: PromoProductParams) {
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Image source={image} />
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <PatternText pattern={t('promo.product.descriptionPattern')} style={styles.description}>
        {t('promo.product.description')}
      </PatternText>
      <Button theme="blue" text={t('promo.callUs')} onPress={() => openAddress(settings.salesPhone)} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.primary },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Metrics.largeMargin,
    padding: Metrics.largerMargin,
  },
  title: { ...Fonts.secondary('medium'), color: Colors.wood, lineHeight: 27, textAlign: 'center' },
  description: { ...Fonts.sub(), lineHeight: 23, textAlign: 'center' },
});
