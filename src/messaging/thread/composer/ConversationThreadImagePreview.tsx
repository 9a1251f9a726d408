import { Image } from 'expo-image';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet } from 'react-native';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { Colors, Metrics } from '../../../main/theme';

interface Props {
  uri?: string;
  disabled: boolean;
  onRemove: () => void;
}

/** A picture that goes with the next message, until it is tapped. */
export function ConversationThreadImagePreview({ uri, disabled, onRemove }: Props) {
  const [isLoading, setLoading] = useState(true);
  return (
    <Touchable aria-label={t('actions.remove')} disabled={disabled} onPress={onRemove} style={styles.box}>
      <Image source={uri} contentFit="cover" style={styles.picture} onLoadEnd={() => setLoading(false)} />
      {isLoading && <ActivityIndicator color={Colors.accent} />}
      <IconTolvix name="plus_circle_full" size={Metrics.icons.little} color={Colors.accent} style={styles.badge} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: { width: 118, height: 76, alignItems: 'center', justifyContent: 'center' },
  picture: { position: 'absolute', inset: 0, borderRadius: Metrics.radius.mediaBubble },
  badge: {
    position: 'absolute',
    top: -Metrics.smallerMargin,
    right: -Metrics.smallerMargin,
    borderRadius: Metrics.icons.little / 2,
    backgroundColor: Colors.primary,
    transform: [{ rotate: '45deg' }],
  },
});
