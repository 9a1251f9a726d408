import { ImageBackground } from 'expo-image';
import type { ReactNode } from 'react';
import { type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../i18n';
import { Button } from '../main/components/buttons/Button';
import { IconTolvix } from '../main/components/icons/glyphs';
import { openAddress } from '../main/platform/openAddress';
import { settings } from '../main/settings';
import { Colors, Fonts, Metrics } from '../main/theme';

interface Props {
  image: ImageSourcePropType;
  productName: string;
  title: string;
  header?: string;
  features?: string[];
  children?: ReactNode;
  footer?: string;
  contactTitle?: string;
  /** The link that the button opens: the sales line, without one. */
  contactNumber?: string;
}

/** Describes a product that the user's groups don't have, and offers to call. */
export function PromoPage({
  image,
  productName,
  title,
  header,
  features = [],
  children,
  footer,
  contactTitle = t('promo.callUs'),
  contactNumber = settings.salesPhone,
}: Props) {
  return (
    <ScrollView bounces={false} style={styles.page}>
      <ImageBackground source={image} contentFit="cover" contentPosition="right" style={styles.hero}>
        <Text allowFontScaling={false} style={styles.productName}>
          {productName.toUpperCase()}
        </Text>
      </ImageBackground>
      <View style={styles.content}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {header && <Text style={styles.text}>{header}</Text>}
        {features.map((feature) => (
          <View key={feature} style={styles.feature}>
            <IconTolvix name="check_bold" size={Metrics.icons.tiny} color={Colors.brightGreen} style={styles.check} />
            <Text style={[styles.text, styles.featureText]}>{feature}</Text>
          </View>
        ))}
        {children}
        {footer && <Text style={styles.text}>{footer}</Text>}
        <Button theme="blue" text={contactTitle} onPress={() => openAddress(contactNumber)} />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.primary },
  // At its end stands what the picture shows.
  hero: { height: 152, justifyContent: 'center', paddingLeft: Metrics.largerMargin, paddingRight: 165 },
  productName: { ...Fonts.big('medium'), color: Colors.primary, lineHeight: 25 },
  content: { gap: Metrics.xregularMargin, padding: Metrics.largerMargin },
  title: { ...Fonts.secondary('medium'), color: Colors.wood, lineHeight: 27 },
  text: { ...Fonts.sub(), lineHeight: 23 },
  feature: { flexDirection: 'row', gap: Metrics.littleMargin },
  check: { marginTop: Metrics.tightMargin },
  featureText: { flex: 1 },
});
