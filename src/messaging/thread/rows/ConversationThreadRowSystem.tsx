import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { IconTolvix } from '../../../main/components/icons/glyphs';
import { LinedText } from '../../../main/components/text/LinedText';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { ConversationMessage } from '../../conversations/conversationMessage';

/** What has happened to the conversation itself. */
export function ConversationThreadRowSystem({ message }: { message: ConversationMessage }) {
  const subject = `${t('messaging.thread.anchor')} ${message.text ?? ''}`;
  if (message.migration()) {
    return (
      <View style={styles.row}>
        <IconTolvix name="party_hat" size={Metrics.icons.normal} color={Colors.wood} style={styles.icon} />
        <LinedText small>{t('messaging.thread.migrated')}</LinedText>
      </View>
    );
  }
  if (message.anchor()) {
    return (
      <View style={styles.row}>
        <LinedText small>{subject}</LinedText>
      </View>
    );
  }
  return (
    <Text style={[styles.row, styles.text]}>
      {`${message.authorAccountInfo?.displayName()} ${t(`messaging.thread.${message.messageType === 'left' ? 'left' : 'joined'}`)}`}
    </Text>
  );
}

const styles = StyleSheet.create({
  row: { paddingTop: Metrics.littleMargin, paddingHorizontal: Metrics.littleMargin },
  icon: { alignSelf: 'center' },
  text: { ...Fonts.xsmall(), color: Colors.wood, textAlign: 'center' },
});
