import { type AudioPlayer, useAudioPlayer } from 'expo-audio';
import type { ReactNode } from 'react';
import { StyleSheet, Text, Vibration, View } from 'react-native';
import { t } from '../../i18n';
import { Sounds } from '../../main/assets/sounds';
import { Touchable } from '../../main/components/buttons/Touchable';
import { IconTolvix, type TolvixGlyph } from '../../main/components/icons/glyphs';
import { Switch } from '../../main/components/inputs/Switch';
import { Dialog } from '../../main/components/overlays/Dialog';
import { RowText } from '../../main/components/rows/RowText';
import { system } from '../../main/platform/system';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { type SoundKey, soundFileOf, soundKeys } from './notificationChoices';
import { type Category, getNotificationsNormalSetting, getNotificationsSpecialSetting } from './notificationSettings';
import {
  setNormalNotificationsSound,
  setNormalNotificationsVibration,
  setSpecialNotificationsSound,
  setSpecialNotificationsVibration,
} from './notificationSettingsActions';

/** Pauses and vibrations in turns, in milliseconds. */
const blocks = {
  all: {
    icon: 'messages',
    title: 'generalTitle',
    usualSound: 'beepShort',
    pattern: [100, 667],
    getSettings: getNotificationsNormalSetting,
    setSound: setNormalNotificationsSound,
    setVibration: setNormalNotificationsVibration,
  },
  urgent: {
    icon: 'error',
    title: 'urgentTitle',
    usualSound: 'bellTwinkle',
    pattern: [100, 750, 250, 750, 250, 750],
    getSettings: getNotificationsSpecialSetting,
    setSound: setSpecialNotificationsSound,
    setVibration: setSpecialNotificationsVibration,
  },
} as const;

function play(player: AudioPlayer, key: SoundKey) {
  player.replace(Sounds[key]);
  player.play();
}

/** How messages of one kind make themselves noticed. One hears and feels a choice before it counts. */
export function NotificationsSettingsItem({ mode, category }: { mode: keyof typeof blocks; category: Category }) {
  const dispatch = useDispatch();
  const player = useAudioPlayer();
  const { icon, usualSound, pattern, getSettings, setSound, setVibration, ...block } = blocks[mode];
  const { sound, vibration } = useSelector((state) => getSettings(state, category));
  const title = t(`messaging.notifications.settings.${block.title}`);
  const soundLabel = t('messaging.notifications.settings.labels.sound');
  const vibrationLabel = t('messaging.notifications.settings.labels.vibration');

  const vibrate = async (isOn: boolean) => {
    if (isOn) Vibration.vibrate([...pattern]);
    // A refusal has been said, and the switch stands as before.
    await dispatch(setVibration(isOn, category)).catch(() => {});
  };

  return (
    <SettingsBlock icon={icon} title={title}>
      <SettingsChoice
        label={soundLabel}
        dialogTitle={`${soundLabel} - ${title}`}
        options={soundKeys.map((key) => ({
          key,
          text: t(`messaging.notifications.sounds.names.${key}`),
          pressEvent: () => play(player, key),
        }))}
        selected={soundKeys.find((key) => soundFileOf(key) === sound) ?? usualSound}
        onSubmit={(key) => {
          player.pause();
          return dispatch(setSound(soundFileOf(key), category));
        }}
      />
      {system === 'android' && (
        <Switch label={`${vibrationLabel} - ${title}`} value={vibration} onValueChange={vibrate} style={styles.row}>
          <RowText title={vibrationLabel} subtitle={t(`messaging.notifications.vibration.${mode}`)} />
        </Switch>
      )}
    </SettingsBlock>
  );
}

export function SettingsBlock({ icon, title, children }: { icon: TolvixGlyph; title: string; children: ReactNode }) {
  return (
    <View style={styles.block}>
      <View style={styles.head}>
        <IconTolvix name={icon} size={Metrics.icons.small} color={Colors.wood} />
        <Text role="heading" aria-level={2} style={styles.title}>
          {title}
        </Text>
      </View>
      {children}
    </View>
  );
}

interface ChoiceProps<Key> {
  label: string;
  dialogTitle: string;
  options: { key: Key; text: string; pressEvent?: () => void }[];
  selected: Key;
  onSubmit: (key: Key) => unknown;
}

/** What is chosen, and the dialog in which it is changed. */
export function SettingsChoice<Key>({ label, dialogTitle, options, selected, onSubmit }: ChoiceProps<Key>) {
  const current = options.find(({ key }) => key === selected);
  const choose = () =>
    Dialog.show({
      title: dialogTitle,
      buttons: options,
      preSelection: current,
      onSubmit: ({ key }) => onSubmit(key),
    });
  return (
    <Touchable onPress={choose} style={styles.row} pressedStyle={styles.pressed}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{current?.text}</Text>
    </Touchable>
  );
}

const textEdge = Metrics.xregularMargin * 2 + Metrics.icons.small;

const styles = StyleSheet.create({
  block: { marginBottom: Metrics.littleMargin, backgroundColor: Colors.primary },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    minHeight: Metrics.button,
    paddingHorizontal: Metrics.xregularMargin,
  },
  title: { ...Fonts.small('medium'), flex: 1, color: Colors.onSurface.secondary },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Metrics.xregularMargin,
    minHeight: Metrics.listItem.normal,
    paddingLeft: textEdge,
    paddingRight: Metrics.xregularMargin,
  },
  pressed: { backgroundColor: Colors.surface.highlighted },
  label: { ...Fonts.sub(), flexShrink: 0 },
  value: { ...Fonts.sub('medium'), flex: 1, color: Colors.linkBlue, textAlign: 'right' },
});
