import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { IconTextButton } from '../../main/components/buttons/IconTextButton';
import { Colors, Fonts, Metrics } from '../../main/theme';
import type { Conversation } from '../conversations/conversation';
import { RenameDialog } from '../details/RenameDialog';
import { MessagingAvatars } from '../MessagingAvatars';

/** The beginning of a conversation, above its first message. */
export function ConversationThreadFooter({ conversation }: { conversation: Conversation }) {
  const { conversationAccounts: accounts, accountsCount = 0, private: isPrivate } = conversation;
  const isSimple = accountsCount <= 2;
  return (
    <View style={styles.column}>
      <MessagingAvatars
        accounts={accounts}
        accountsCount={accountsCount}
        privateConversation={isPrivate}
        numberOfRows={1}
        size={accounts.length < 3 ? Metrics.images.larger : Metrics.images.large}
      />
      <Text numberOfLines={2} style={styles.title}>
        {t(`messaging.thread.header.${isSimple ? 'startOfSimpleConversation' : 'startOfGroupConversation'}`)}
      </Text>
      <Text numberOfLines={3} style={styles.text}>
        {t(`messaging.thread.header.${isSimple ? 'securitySimpleMessage' : 'securityGroupMessage'}`)}
      </Text>
      {conversation.admin && !isPrivate && <Rename conversation={conversation} />}
    </View>
  );
}

function Rename({ conversation }: { conversation: Conversation }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <IconTextButton
        icon={{ name: 'pen_full', color: Colors.linkBlue }}
        text={{ title: t('messaging.creation.renameConversation'), color: Colors.linkBlue }}
        onPress={() => setOpen(true)}
      />
      <RenameDialog conversation={conversation} show={isOpen} onClose={() => setOpen(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: Metrics.smallerMargin, padding: Metrics.xregularMargin },
  title: { ...Fonts.big('medium'), textAlign: 'center' },
  text: { ...Fonts.small(), color: Colors.onSurface.secondary, textAlign: 'center' },
});
