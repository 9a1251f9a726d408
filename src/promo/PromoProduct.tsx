import { Image, type ImageSourcePropType, Linking, ScrollView, StyleSheet, Text } from 'react-native';
import { t } from '../i18n';
import { Button } from '../main/components/buttons/Button';
import { settings } from '../main/settings';
import { Colors, Fonts, Metrics } from '../main/theme';

export interface PromoProductParams {
  image?: ImageSourcePropType;
  title?: string;
}

/** Names what a better plan would offer where the user has just asked for it. */
export function PromoProduct({ image, title = '' }: PromoProductParams) {
  // The capturing group keeps the matches among the parts: they are the odd ones.
  const parts = t('promo.product.description').split(new RegExp(`(${t('promo.product.descriptionPattern')})`));
  return (
    <ScrollView style={styles.page} contentContainerStyle={styles.content}>
      {image && <Image source={image} />}
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.description}>
        {parts.map((part, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of one text never change places
          <Text key={index} style={index % 2 === 1 && styles.emphasis}>
            {part}
          </Text>
        ))}
      </Text>
      <Button theme="blue" text={t('promo.callUs')} onPress={() => Linking.openURL(settings.salesPhone)} />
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
  emphasis: { fontFamily: Fonts.type.medium },
});
