import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { Account } from '../../../models/account';
import type { Message } from '../message';
import { chip } from '../messageMarks';

/** To the sender, how many have confirmed the message; to the others, that they still have to. */
export function AcknowledgementPreviewLabel({ message }: { message: Message }) {
  const viewer = useSelector(getSessionAccount);
  const isSender = Account.areEquals(viewer, message.discussion.account);
  if (!isSender && message.acknowledged) return null;
  const ground = message.isFullyAcknowledged() ? Colors.brightGreen : Colors.paleTigerOrange;
  const text = isSender
    ? `${message.acknowledgedCount}/${message.getNumberOfRecipients()}`
    : t('communications.acknowledgement.waitingForRecipientAnswer').toUpperCase();
  return (
    <View style={[styles.badge, { backgroundColor: ground }]}>
      <IconTolvix name="check_circle" size={Metrics.icons.hairline} color={Colors.blackNight} />
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { ...chip, flexDirection: 'row', alignItems: 'center', gap: Metrics.hairlineMargin },
  text: { ...Fonts.xxsmall(), color: Colors.blackNight },
});
