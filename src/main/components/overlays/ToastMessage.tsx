import { Animated, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { system } from '../../platform/system';
import { tellUntilNextTry } from '../../rest/changes';
import { Colors, Fonts, Metrics } from '../../theme';
import { Alert } from './Alert';
import { type OverlayHandle, showOverlay, useAppearance } from './OverlayHost';
import { readWords, type Words } from './words';

interface Toast extends Words {
  duration?: 'long' | 'short';
  position?: 'center' | 'bottom';
  /** Whether iOS shows it too, as an alert. */
  ios?: boolean;
}

const durations = { long: 3500, short: 2000 };

let last: OverlayHandle | undefined;

/** A few words that come and go by themselves. */
export function ToastMessage({ duration = 'short', position, ios = true, ...words }: Toast) {
  const { text, time } = readWords(words, durations[duration]);
  if (system === 'ios') {
    // What the toast follows, such as a closing menu, is on its way out by then.
    if (ios) setTimeout(() => Alert.alert(text, [{ text: t('ok').toUpperCase() }]), 100);
    return;
  }
  last?.close();
  const toast = showOverlay(<Pill text={text} inCentre={position === 'center'} />, { passive: true });
  last = toast;
  setTimeout(() => toast.close(), time);
  tellUntilNextTry(words.failure, () => toast.close());
}

function Pill({ text, inCentre }: { text: string; inCentre: boolean }) {
  const { progress } = useAppearance();
  const opacity = progress.interpolate({ inputRange: [0, 1], outputRange: [0, 0.9] });
  return (
    <View style={[styles.area, inCentre ? styles.centre : styles.bottom]}>
      <Animated.View role="status" accessibilityLiveRegion="polite" style={[styles.pill, { opacity }]}>
        <Text style={styles.text}>{text}</Text>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  area: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    paddingHorizontal: Metrics.largeMargin,
    pointerEvents: 'none',
  },
  centre: { justifyContent: 'center' },
  bottom: { justifyContent: 'flex-end', paddingBottom: 100 },
  pill: {
    minHeight: 48,
    justifyContent: 'center',
    paddingVertical: 12,
    paddingHorizontal: 20,
    borderRadius: 50,
    backgroundColor: Colors.nightSky,
  },
  text: { ...Fonts.small(), color: Colors.secondaryText, textAlign: 'center' },
});
