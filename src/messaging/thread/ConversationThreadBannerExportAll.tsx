import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { Touchable } from '../../main/components/buttons/Touchable';
import { openRoute } from '../../main/navigation/NavigationService';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { ConversationMessage } from '../conversations/conversationMessage';

interface Props {
  conversationId: number;
  /** Of a preview, the newest first: they can be sent by themselves. */
  messages?: ConversationMessage[];
}

/** Offers to send more than the messages that are selected. */
export function ConversationThreadBannerExportAll({ conversationId, messages }: Props) {
  const send = (range?: object) =>
    openRoute('messagingSearchConversations', { conversationId, scenePurpose: 'conversationExport', ...range });
  const sendPreview = () =>
    send({ messageIdStart: messages?.at(-1)?.id, messageIdEnd: messages?.[0]?.id, showSelfConversation: true });
  return (
    <View style={styles.line}>
      <Option text={t('messaging.thread.exportAllConversation')} onPress={() => send()} />
      {!!messages?.length && <Option text={t('messaging.thread.exportPreview')} onPress={sendPreview} />}
    </View>
  );
}

const Option = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable onPress={onPress} style={styles.option}>
    <Text numberOfLines={1} style={styles.text}>
      {text}
    </Text>
  </Touchable>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', borderBottomWidth: 1, borderColor: Colors.divider, backgroundColor: Colors.primary },
  option: {
    flex: 1,
    minHeight: Metrics.button,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Metrics.smallerMargin,
  },
  text: { ...Fonts.small('medium'), color: Colors.accent },
});
