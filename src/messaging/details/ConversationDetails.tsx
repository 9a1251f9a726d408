import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n';
import { GlyphButton } from '../../main/components/buttons/GlyphButton';
import { Touchable } from '../../main/components/buttons/Touchable';
import { useThrottledTap } from '../../main/components/buttons/useThrottledTap';
import { Card } from '../../main/components/cards/Card';
import { BackButton } from '../../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../../main/components/headers/CustomizableSceneHeader';
import { HeaderTitle } from '../../main/components/headers/HeaderTitle';
import { SnackBar } from '../../main/components/overlays/SnackBar';
import { openRoute } from '../../main/navigation/NavigationService';
import { getSessionAccount } from '../../main/session/sessionState';
import type { AsyncAction } from '../../main/store/action';
import { useDispatch, useSelector } from '../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../main/theme';
import { showConfirmation } from '../conversations/confirmations';
import type { Conversation } from '../conversations/conversation';
import {
  askForMembers,
  onArchive,
  onTrash,
  onUnarchive,
  onUntrash,
  setNotificationsMuting,
} from '../conversations/conversationActions';
import { useMuting } from '../conversations/useMuting';
import { MessagingAvatars } from '../MessagingAvatars';
import { MessagingItem } from '../MessagingItem';
import { getShownConversation } from '../thread/conversationThreadState';
import { RenameDialog } from './RenameDialog';

/** A conversation as a thing of its own: who takes part, whether it notifies, and where it is kept. */
export default function ConversationDetails() {
  const conversation = useSelector(getShownConversation);
  return (
    <>
      <CustomizableSceneHeader
        leftSection={<BackButton />}
        centerSection={<HeaderTitle text={t('messaging.groupDetails')} />}
      />
      <ScrollView style={styles.screen}>
        {conversation && (
          <>
            {conversation.private ? <Person conversation={conversation} /> : <Group conversation={conversation} />}
            <Options conversation={conversation} />
          </>
        )}
      </ScrollView>
    </>
  );
}

/** Whom the user talks with, or the user in a conversation with nobody else. */
function Person({ conversation: { accountsCount, conversationAccounts } }: { conversation: Conversation }) {
  const viewer = useSelector(getSessionAccount);
  const account = accountsCount === 1 ? viewer : conversationAccounts[0];
  const openProfile = useThrottledTap(() => account && openRoute('messagingProfile', { account }));
  return (
    <Touchable onPress={openProfile} style={styles.head}>
      <MessagingAvatars accounts={conversationAccounts} accountsCount={accountsCount} size={Metrics.images.xl} />
      <Text style={styles.title}>{account?.displayName()}</Text>
      <Text style={styles.kind}>{account?.displayKindSpecialty()}</Text>
    </Touchable>
  );
}

function Group({ conversation }: { conversation: Conversation }) {
  const { accountsCount, conversationAccounts, admin } = conversation;
  const [isRenaming, setRenaming] = useState(false);
  useLostRights(!!admin);
  return (
    <View style={styles.head}>
      <MessagingAvatars
        accounts={conversationAccounts}
        accountsCount={accountsCount}
        privateConversation={false}
        size={Metrics.images.xl}
      />
      <View style={styles.name}>
        <Text role="heading" numberOfLines={3} style={styles.title}>
          {conversation.displayConversationTitle()}
        </Text>
        {admin && (
          <GlyphButton
            name="pen_full"
            label={t('messaging.information.modifyGroupName')}
            color={Colors.linkBlue}
            onPress={() => setRenaming(true)}
          />
        )}
      </View>
      <RenameDialog conversation={conversation} show={isRenaming} onClose={() => setRenaming(false)} />
    </View>
  );
}

/** Says why the ways to change the group have gone. */
function useLostRights(isAdmin: boolean) {
  const wasAdmin = useRef(isAdmin);
  useEffect(() => {
    if (wasAdmin.current && !isAdmin)
      SnackBar.show({ text: t('messaging.thread.adminRightsRemoved'), hasButton: false });
    wasAdmin.current = isAdmin;
  }, [isAdmin]);
}

function Options({ conversation }: { conversation: Conversation }) {
  const dispatch = useDispatch();
  const { conversationId, accountsCount } = conversation;
  const { mutedText } = useMuting(conversation);
  const isGroup = !conversation.private;
  const leave = () =>
    dispatch(showConfirmation(conversation.isLastAdmin() ? 'PROMOTE_BEFORE_QUIT_NAVIGATE' : 'QUIT', conversationId));
  /** Back in the lists one sees it go, and can take that back there. */
  const move = (action: (conversationId: number) => AsyncAction<unknown>) => () => {
    dispatch(action(conversationId));
    openRoute('messaging');
  };
  return (
    <Card>
      <MessagingItem
        icon={mutedText ? 'bell_strike' : 'bell'}
        iconColor={mutedText && Colors.hexToRGBA(Colors.wood, 0.5)}
        label={t('messaging.information.notifications')}
        description={mutedText ?? t('messaging.thread.notification.activated')}
        onPress={() => dispatch(showConfirmation('NOTIFICATION', conversationId))}
        rightText={mutedText && t('messaging.actions.activate').toUpperCase()}
        rightOnPress={() => dispatch(setNotificationsMuting(conversationId, false))}
      />
      <MessagingItem
        icon="search"
        label={t('messaging.information.search')}
        onPress={() =>
          openRoute('messagingSearchOccurrences', { query: '', conversationId, conversationDetails: true })
        }
      />
      {isGroup && conversation.admin && (
        <MessagingItem
          icon="add_contact"
          label={t('messaging.information.addMembers')}
          description={t('messaging.information.addMembersDesc')}
          onPress={() => dispatch(askForMembers(conversation))}
        />
      )}
      {isGroup && (
        <MessagingItem
          icon="group"
          label={t('messaging.information.groupMemberCount', { count: accountsCount ?? 0 })}
          onPress={() => openRoute('conversationDetailsMembers')}
        />
      )}
      {isGroup && <MessagingItem icon="close_circle" label={t('messaging.information.quit')} onPress={leave} />}
      {conversation.archived() ? (
        <MessagingItem icon="unarchive" label={t('messaging.information.unarchive')} onPress={move(onUnarchive)} />
      ) : (
        <MessagingItem icon="archives" label={t('messaging.information.archive')} onPress={move(onArchive)} />
      )}
      {conversation.trashed() ? (
        <MessagingItem icon="trash" label={t('messaging.information.undelete')} onPress={move(onUntrash)} />
      ) : (
        <MessagingItem icon="trash" label={t('messaging.information.delete')} onPress={move(onTrash)} />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.paleBlueBackground },
  head: { alignItems: 'center', gap: Metrics.tightMargin, padding: Metrics.xregularMargin },
  name: { flexDirection: 'row', alignItems: 'center' },
  title: { ...Fonts.main('medium'), flexShrink: 1, textAlign: 'center', marginTop: Metrics.smallerMargin },
  kind: { ...Fonts.sub(), color: Colors.onSurface.secondary, textAlign: 'center' },
});
