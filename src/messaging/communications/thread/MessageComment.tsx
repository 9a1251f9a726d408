/*
 * Renders one comment of a thread, folded or open, and keeps that choice in its own state. Folded,
 * the whole row is a single button with a plain text preview. Open, it shows the HTML and the
 * attachments that have a content type, under a head that folds it again and also holds the author
 * link, the read line and the forward button. The read line and the forward button work from the
 * whole message, not just this comment.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n';
import { AttachmentListItem } from '../../../main/components/attachments/AttachmentListItem';
import { AccountAvatar } from '../../../main/components/avatars/AccountAvatar';
import { GroupAvatar } from '../../../main/components/avatars/GroupAvatar';
import { GlyphButton } from '../../../main/components/buttons/GlyphButton';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { FormattedTime } from '../../../main/components/dates/FormattedTime';
import { HtmlView } from '../../../main/components/text/HtmlView';
import { openRoute } from '../../../main/navigation/NavigationService';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import { Account } from '../../../models/account';
import type { Comment } from '../comment';
import type { Message } from '../message';
import { writeMessage } from '../openMessage';
import { plainText } from '../plainText';

interface Props {
  message: Message;
  comment: Comment;
  /** How many have opened it, besides its author. */
  readCount: number;
  isLast: boolean;
}

/** What somebody wrote in a message: two lines of it, or all. The last one stands open when it is first shown. */
export function MessageComment({ message, comment, readCount, isLast }: Props) {
  // isLast counts only for the first render. When a newer comment follows, this one stays as open
  // or folded as it was.
  const [isOpen, setOpen] = useState(isLast);
  const viewer = useSelector(getSessionAccount);
  const { account, createdAt, text } = comment;
  const isOwn = !!viewer && Account.areEquals(viewer, account);
  // A comment written in the name of a group isn't marked as the viewer's own, even if the viewer
  // wrote it.
  const you = isOwn && !message.postedAsGroup ? ` (${t('communications.you')})` : '';
  const sender = comment.isFrom(viewer, message) + you;
  // In a group's message the group's avatar stands for everybody but the viewer, and for the
  // viewer too if it was posted as the group. Without a group it is the author's, or none where
  // the account is absent.
  const avatar =
    message.group && (message.postedAsGroup || !isOwn) ? (
      <GroupAvatar group={message.group} size={Metrics.icons.big} />
    ) : (
      account && <AccountAvatar account={account} size={Metrics.icons.big} showChipStatus />
    );
  const time = createdAt && <FormattedTime isLongFormat useSameFormatAsYear time={createdAt} style={styles.time} />;

  if (!isOpen) {
    return (
      <Touchable aria-expanded={false} onPress={() => setOpen(true)} style={[styles.comment, styles.head]}>
        {avatar}
        <View style={styles.texts}>
          <View style={styles.line}>
            <Text numberOfLines={1} style={[styles.sender, styles.inLine]}>
              {sender}
            </Text>
            {time}
          </View>
          {!!text && (
            <Text numberOfLines={2} style={styles.preview}>
              {plainText(text)}
            </Text>
          )}
        </View>
      </Touchable>
    );
  }
  // Undefined for the viewer's own comments and for those without an account. The name is then
  // plain text that lets presses through to the button beneath it.
  const openAuthor = !isOwn && account ? () => openRoute('messageProfile', { account }) : undefined;
  // The folding button comes first in the head, so the later siblings lie over it. Those styled as
  // untouched let each press fall through to it; passing does so for the container alone, so that
  // the author and the readers inside can still be pressed. Without these styles the avatar and
  // the texts would block folding.
  return (
    <View style={styles.comment}>
      <View style={styles.head}>
        {/* Below its texts, some of which are buttons themselves. */}
        <Touchable aria-label={sender} aria-expanded onPress={() => setOpen(false)} style={StyleSheet.absoluteFill} />
        <View style={styles.untouched}>{avatar}</View>
        <View style={[styles.texts, styles.passing]}>
          <Text
            numberOfLines={1}
            style={[styles.sender, openAuthor ? [styles.link, styles.author] : styles.untouched]}
            {...(openAuthor && { role: 'link', onPress: openAuthor })}
          >
            {sender}
          </Text>
          <View style={styles.untouched}>{time}</View>
          <ReadLine message={message} comment={comment} readCount={readCount} />
        </View>
        <ForwardButton message={message} comment={comment} />
      </View>
      {!!text && <HtmlView html={text} style={styles.text} />}
      {comment.attachments.map(
        (attachment) => attachment.contentType && <AttachmentListItem key={attachment.id} attachment={attachment} />,
      )}
    </View>
  );
}

/** Whether the other one has opened it, or how many have. */
function ReadLine({ message, comment, readCount }: Omit<Props, 'isLast'>) {
  // With two participants there is only one possible reader, so words replace the count: 1 reads
  // as opened, anything else as not opened.
  if (message.participantsCount === 2) {
    return (
      <Text style={[styles.time, styles.untouched]}>
        {t(readCount === 1 ? 'communications.opened' : 'communications.notOpened')}
      </Text>
    );
  }
  const participantsCount = message.getNumberOfRecipients();
  const openReaders = () =>
    openRoute('messageThreadReadStatus', {
      commentId: comment.id ?? 0,
      readCommentCount: readCount,
      participantsCount,
    });
  return (
    <Text role="link" onPress={openReaders} style={[styles.time, styles.link, styles.readers]}>
      {t('communications.openedBy')} {readCount} / {participantsCount}
    </Text>
  );
}

/** Passes on what was written up to this comment. */
function ForwardButton({ message, comment }: Pick<Props, 'message' | 'comment'>) {
  // indexOf compares by identity, so comment has to be the very object held in message.comments.
  // The third of five has index 2, and slice(0, 3) passes on the first three. One that isn't found
  // gives -1 and thus an empty list.
  const comments = message.comments.slice(0, message.comments.indexOf(comment) + 1);
  return (
    <GlyphButton
      name="forward"
      label={t('communications.forwardCommunication')}
      size={Metrics.icons.smaller}
      disabled={message.trashed}
      color={message.trashed ? Colors.hexToRGBA(Colors.nightSky, 0.4) : Colors.linkBlue}
      onPress={() => writeMessage({ replyMode: 'forward', replyToMessage: message, comments })}
    >
      <View style={styles.frame} />
    </GlyphButton>
  );
}

/**
 * In author each negative margin equals the padding on the same side, so the pressable area grows
 * while the text stays where it is. Change the two together, or the lines of the head shift.
 */
const styles = StyleSheet.create({
  comment: {
    gap: Metrics.littleMargin,
    marginTop: Metrics.hairlineMargin,
    padding: Metrics.xregularMargin,
    backgroundColor: Colors.primary,
  },
  head: { flexDirection: 'row', gap: Metrics.xregularMargin },
  texts: { flex: 1, gap: Metrics.hairlineMargin },
  line: { flexDirection: 'row', alignItems: 'center', gap: Metrics.smallerMargin },
  sender: Fonts.small('medium'),
  inLine: { flex: 1 },
  time: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  preview: { ...Fonts.small(), lineHeight: 20, color: Colors.hexToRGBA(Colors.primaryText, 0.8) },
  text: { ...Fonts.sub(), lineHeight: 22, color: Colors.nightSky },
  link: { color: Colors.linkBlue },
  // Room for a finger, over what can't be touched itself.
  author: {
    alignSelf: 'flex-start',
    marginTop: -Metrics.xregularMargin,
    marginBottom: -Metrics.littleMargin,
    paddingTop: Metrics.xregularMargin,
    paddingBottom: Metrics.littleMargin,
  },
  readers: {
    alignSelf: 'flex-start',
    marginTop: -Metrics.smallerMargin,
    marginBottom: -Metrics.littleMargin,
    paddingVertical: Metrics.regularMargin,
  },
  untouched: { pointerEvents: 'none' },
  passing: { pointerEvents: 'box-none' },
  frame: {
    position: 'absolute',
    width: 36,
    height: 36,
    borderWidth: Metrics.border.tiny,
    borderColor: Colors.hexToRGBA(Colors.royalBlue, 0.4),
    borderRadius: Metrics.radius.buttonCorners,
  },
});
