import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { displayDate, t } from '../../../i18n';
import { Touchable } from '../../../main/components/buttons/Touchable';
import { HtmlView } from '../../../main/components/text/HtmlView';
import { getSessionAccount } from '../../../main/session/sessionState';
import { useSelector } from '../../../main/store/hooks';
import { Colors, Fonts, Metrics } from '../../../main/theme';
import type { Account } from '../../../models/account';
import type { Comment } from '../comment';
import type { Message } from '../message';
import { concatenateComments, recipientLabel } from './forwardQuote';

const labels = {
  forward: ['seePreviousForwardLabel', 'hidePreviousForwardLabel'],
  reply: ['seePreviousMessagesLabel', 'hidePreviousMessagesLabel'],
} as const;

interface Props {
  isForward: boolean;
  message: Message;
  /** What a forward passes on. */
  comments: Comment[];
}

/** What was written before: what a forward passes on, word by word, or what an answer answers. Folded at first. */
export function ComposeMessageComments({ isForward, message, comments }: Props) {
  const [isOpen, setOpen] = useState(false);
  const viewer = useSelector(getSessionAccount);
  const [see, hide] = labels[isForward ? 'forward' : 'reply'];
  return (
    <>
      <Touchable aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.label}>
        <Text style={styles.link}>{t(`communications.${isOpen ? hide : see}`)}</Text>
      </Touchable>
      {isOpen && viewer && (
        <View style={styles.quote}>
          {isForward ? (
            <HtmlView
              html={concatenateComments(message, comments, viewer, recipientLabel(message, viewer))}
              style={styles.text}
            />
          ) : (
            message.comments.map((comment) => (
              <Previous key={comment.id} comment={comment} message={message} viewer={viewer} />
            ))
          )}
        </View>
      )}
    </>
  );
}

function Previous({ comment, message, viewer }: { comment: Comment; message: Message; viewer: Account }) {
  const { createdAt, text, attachments } = comment;
  const time = createdAt && displayDate('short_day_month_date_year_hour_minute', createdAt);
  return (
    <View style={styles.comment}>
      <Text style={styles.author}>
        {time} {comment.isFrom(viewer, message)} {t('communications.wrote')}
      </Text>
      {!!text && <HtmlView html={text} style={styles.text} />}
      {attachments.map(({ id, name }) => (
        <Text key={id} style={Fonts.small()}>
          {name}
        </Text>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  label: { minHeight: Metrics.button, justifyContent: 'center' },
  link: { ...Fonts.small(), color: Colors.linkBlue },
  quote: {
    gap: Metrics.largerMargin,
    paddingLeft: Metrics.littleMargin,
    borderLeftWidth: Metrics.border.small,
    borderColor: Colors.linkBlue,
  },
  comment: { gap: Metrics.tightMargin },
  author: { ...Fonts.xsmall('medium'), color: Colors.onSurface.secondary },
  text: { lineHeight: 20 },
});
