import { Image, type ImageSourcePropType, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '../main/components/buttons/Button';
import { openApplication } from '../main/platform/openApplication';
import { bySystem } from '../main/platform/system';
import { settings } from '../main/settings';
import { Colors, Fonts, Metrics } from '../main/theme';

interface PromoBetaProps {
  image: ImageSourcePropType;
  title: string;
  subtitle: string;
  buttonText: string;
  imageSize?: number;
}

/** Stands in for what has moved to the successor application, and opens that one. */
export function PromoBeta({ image, title, subtitle, buttonText, imageSize = 300 }: PromoBetaProps) {
  const open = () => openApplication('tolvane://main/activeConversations', bySystem(settings.successorStorePage));
  return (
    <ScrollView testID="promoBetaMainView" style={styles.page} contentContainerStyle={styles.content}>
      <Image
        testID="promoBetaImage"
        source={image}
        resizeMode="contain"
        style={{ width: imageSize, height: imageSize, maxWidth: '100%' }}
      />
      <View testID="promoBetaTextView" style={styles.texts}>
        <Text style={[Fonts.big('bold'), styles.text]}>{title}</Text>
        <Text style={[Fonts.sub(), styles.text]}>{subtitle}</Text>
      </View>
      <Button testID="promoBetaButtonView" theme="accent" text={buttonText} onPress={open} style={styles.button} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.surface.highlighted },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: Metrics.largerMargin,
  },
  texts: { maxWidth: 320, gap: Metrics.smallerMargin, marginVertical: Metrics.largerMargin },
  text: { textAlign: 'center', color: Colors.onSurface.secondary },
  button: { minWidth: 220, backgroundColor: Colors.newAccent },
});
