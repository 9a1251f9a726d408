/*
 * Centres a picture with a title and an optional second line, placing the text above or below the
 * picture.
 */
import { Image, type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { Colors, Fonts, Metrics } from '../../../main/theme';

interface Props {
  image: ImageSourcePropType;
  text: string;
  secondaryText?: string;
  textPosition: 'above' | 'below';
}

/** Stands where nobody has been found or has answered yet. */
export function ImageBlankSlate({ image, text, secondaryText, textPosition }: Props) {
  // The text comes first in the markup in both cases; 'below' only reverses the column, so the gap
  // and the centring stay the same.
  return (
    <View style={[styles.column, textPosition === 'below' && styles.below]}>
      <View>
        <Text style={[styles.text, styles.title]}>{text}</Text>
        {secondaryText && <Text style={styles.text}>{secondaryText}</Text>}
      </View>
      <Image source={image} resizeMode="contain" style={styles.picture} />
    </View>
  );
}

/**
 * The title style is applied after text, so its line height of 24 replaces the 20.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: Metrics.largeMargin, padding: Metrics.largerMargin },
  below: { flexDirection: 'column-reverse' },
  text: { ...Fonts.small(), lineHeight: 20, color: Colors.onSurface.secondary, textAlign: 'center' },
  title: { ...Fonts.sub('medium'), lineHeight: 24 },
  picture: { width: 180, height: 135 },
});
