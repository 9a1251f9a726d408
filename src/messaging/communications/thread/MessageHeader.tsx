import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { openRoute } from '../../../main/navigation/NavigationService';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { getMessageFolderBadges } from '../list/folderBadges';
import type { Message } from '../message';
import { FolderChips, MessageMarks } from '../messageMarks';
import { getFolders } from '../messagesMenuState';
import { participantsText } from '../participantsText';
import { AcknowledgementPlaceholder, MessageAcknowledgement } from './MessageAcknowledgement';

interface Props {
  message: Message;
  /** Of the text: nobody confirms what they couldn't read. */
  load: 'loading' | 'failed' | 'loaded';
}

/** What a message is about, and between whom it is. */
export function MessageHeader({ message, load }: Props) {
  const viewer = useSelector(getSessionAccount);
  const path = getMessageFolderBadges(message, useSelector(getFolders));
  const { participantsCount, discussion, receiver } = message;
  const attachments = message.getAllAttachments();
  const openPeople =
    participantsCount > 2
      ? () => openRoute('messageParticipantListing', { message })
      : receiver && !discussion.group
        ? () => openRoute('messageProfile', { account: receiver })
        : undefined;
  return (
    <>
      {message.acknowledgementRequired && load === 'loading' && <AcknowledgementPlaceholder />}
      {message.acknowledgementRequired && load === 'loaded' && <MessageAcknowledgement message={message} />}
      <View style={styles.header}>
        <View style={styles.line}>
          <Text role="heading" style={styles.subject}>
            {message.topic || t('communications.noSubject')}
          </Text>
          <MessageMarks
            message={message}
            onOpenAttachments={
              attachments.length > 0 ? () => openRoute('messageAttachments', { attachments }) : undefined
            }
          />
        </View>
        {path.length > 0 && (
          <View style={styles.folders}>
            <FolderChips folders={path} />
          </View>
        )}
        <Touchable role="link" disabled={!openPeople} onPress={openPeople} style={styles.people}>
          <Text numberOfLines={1} style={Fonts.small()}>
            {t('communications.recipientsAre')}{' '}
            <Text style={openPeople && styles.link}>{participantsText(message, viewer)}</Text>
          </Text>
        </Touchable>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  header: { gap: Metrics.smallerMargin, padding: Metrics.xregularMargin, backgroundColor: Colors.primary },
  line: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  subject: { ...Fonts.secondary('medium'), flex: 1, color: Colors.primaryText },
  folders: { flexDirection: 'row', gap: Metrics.tightMargin },
  // Room for a finger, partly over what can't be touched.
  people: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    minHeight: Metrics.button,
    marginTop: -Metrics.smallerMargin,
    marginBottom: -Metrics.littleMargin,
  },
  link: { color: Colors.linkBlue },
});
