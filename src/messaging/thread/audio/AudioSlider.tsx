import Slider from '@react-native-community/slider';
import { type ReactNode, useState } from 'react';
import { type ImageURISource, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Images } from '../../../main/assets/images';
import { CircleButton } from '../../../main/components/buttons/CircleButton';
import { handleColor } from '../../../main/platform/controls';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { FormatAudioTimer } from './FormatAudioTimer';
import { threadPlayer, useSound } from './threadPlayer';

const STEP = 50;

interface Props {
  uri: string;
  /** In milliseconds. */
  duration?: number;
  /** In one row, within the bubble of its message. */
  small?: boolean;
  /** Beside the button. */
  children?: ReactNode;
}

/** Plays a recording, from wherever one wants. */
export function AudioSlider({ uri, duration = 0, small = false, children }: Props) {
  const sound = useSound(uri);
  const [sliding, setSliding] = useState<number>();
  const { isPlaying = false } = sound ?? {};
  const position = Math.min(sliding ?? sound?.position ?? 0, duration);
  const size = small ? Metrics.icons.normal : Metrics.icons.larger;

  const button = (
    <CircleButton
      label={t(isPlaying ? 'spoken.pause' : 'spoken.play')}
      icon={{ name: isPlaying ? 'pause' : 'play', size: size / 2, color: Colors.primary }}
      color={Colors.wood}
      onPress={() => threadPlayer.toggle(uri)}
      style={small ? styles.smallButton : styles.button}
    />
  );
  const slider = (
    <Slider
      aria-label={t('spoken.position')}
      minimumValue={0}
      maximumValue={Math.max(duration, STEP)}
      step={STEP}
      value={position}
      disabled={!sound}
      // Its types don't know of pictures that are built in.
      thumbImage={(sliding === undefined ? Images.thumb : Images.thumbPressed) as ImageURISource}
      thumbTintColor={handleColor}
      minimumTrackTintColor={Colors.wood}
      maximumTrackTintColor={Colors.hexToRGBA(Colors.accent, 0.4)}
      onSlidingStart={setSliding}
      onValueChange={setSliding}
      onSlidingComplete={(value) => {
        setSliding(undefined);
        threadPlayer.seek(value);
      }}
      style={styles.slider}
    />
  );
  if (small) {
    return (
      <View style={styles.row}>
        {button}
        {slider}
        <Text style={styles.smallTime}>{FormatAudioTimer(isPlaying ? position : duration)}</Text>
      </View>
    );
  }
  return (
    <View style={styles.column}>
      <Text style={styles.time}>{`${FormatAudioTimer(position)} / ${FormatAudioTimer(duration)}`}</Text>
      <View style={styles.wide}>{slider}</View>
      <View style={styles.row}>
        {button}
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  column: { alignSelf: 'stretch', alignItems: 'center', gap: Metrics.smallMargin },
  wide: { flexDirection: 'row', width: '80%' },
  slider: { flex: 1, height: Metrics.icons.normal },
  smallButton: { minWidth: 24, minHeight: 24, width: 24, height: 24, padding: 0, boxShadow: 'none' },
  button: { width: Metrics.icons.larger, height: Metrics.icons.larger },
  smallTime: { ...Fonts.xsmall(), minWidth: 34, textAlign: 'right' },
  time: Fonts.small(),
});
