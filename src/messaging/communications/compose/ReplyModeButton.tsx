import { StyleSheet } from 'react-native';
import { t } from '../../../i18n';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { useBottomSheet } from '../../../main/components/overlays/useBottomSheet';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Metrics } from '../../../main/theme';
import type { Message } from '../message';
import { type ReplyMode, replyModes, replyModesOf } from './replyModes';

interface Props {
  message: Message;
  replyMode: ReplyMode;
  onChange: (replyMode: ReplyMode) => void;
}

/** Shows how the message is being answered, and lets the user answer otherwise with what is written already. */
export function ReplyModeButton({ message, replyMode, onChange }: Props) {
  const viewer = useSelector(getSessionAccount);
  const labelOf = (mode: ReplyMode) => t(`communications.${replyModes[mode].label}`);
  const { openBottomSheet } = useBottomSheet({
    withIcon: true,
    options: [
      ...replyModesOf(message, viewer).map((mode) => ({
        title: labelOf(mode),
        icon: replyModes[mode].icon,
        onPress: () => onChange(mode),
      })),
      { title: t('actions.cancel'), icon: 'close' },
    ],
  });
  return (
    <GlyphButton
      name={replyModes[replyMode].icon}
      label={labelOf(replyMode)}
      color={Colors.linkBlue}
      onPress={openBottomSheet}
      style={styles.button}
    >
      <IconTolvix name="chevron_bold" size={Metrics.icons.hairline} color={Colors.linkBlue} />
    </GlyphButton>
  );
}

const styles = StyleSheet.create({
  // Its pictogram stands on the edge of the texts.
  button: { flexDirection: 'row', gap: Metrics.tightMargin, marginLeft: -Metrics.tinyMargin },
});
