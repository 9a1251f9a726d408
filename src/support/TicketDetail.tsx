import { useId, useRef, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';
import { displayDate, t } from '../i18n';
import { AttachmentListItem } from '../main/components/attachments/AttachmentListItem';
import { AttachmentPickerButton } from '../main/components/attachments/AttachmentPickerButton';
import { AccountAvatar } from '../main/components/avatars/AccountAvatar';
import { Button } from '../main/components/buttons/Button';
import { Card } from '../main/components/cards/Card';
import { BackButton } from '../main/components/headers/BackButton';
import { CustomizableSceneHeader } from '../main/components/headers/CustomizableSceneHeader';
import { KeyboardAwareView } from '../main/components/lifecycle/KeyboardAwareView';
import { usePages } from '../main/components/lists/usePages';
import { useRefresh } from '../main/components/lists/useRefresh';
import { LoadingFailed } from '../main/components/notices/blankSlates';
import { PlaceholderRows } from '../main/components/rows/PlaceholderRows';
import { useParams } from '../main/navigation/useParams';
import { useUnsavedForm } from '../main/navigation/useUnsavedForm';
import { PullToRefresh } from '../main/platform/PullToRefresh';
import { ZendeskAPI } from '../main/platform/support';
import { sendChange } from '../main/rest/changes';
import { getSessionAccount } from '../main/session/sessionState';
import { useSelector } from '../main/store/hooks';
import { ApplicationStyles, Colors, Fonts, Metrics } from '../main/theme';
import { Account } from '../models/account';
import { Attachment } from '../models/attachment';
import { type Json, parseList } from '../models/record';
import { AttachmentPreviews, useAttachments } from './attachments';
import type { CustomerRequest } from './customerRequest';
import { CustomerSupportComment } from './customerSupportComment';
import { tellingFailure } from './tellingFailure';

declare module '../main/navigation/routes' {
  interface RouteParams {
    ticketDetail: { request: CustomerRequest };
  }
}

/** Somebody of the support has a name, but no account. */
function authorOf({ name = '', isUser }: { name?: string; isUser?: boolean }, user?: Account) {
  if (isUser) return user;
  const [firstName, ...others] = name.split(' ');
  return new Account({ firstName, lastName: others.join(' ') });
}

/** One ticket: what was written about it, and the field for an answer. */
export default function TicketDetail() {
  const { id = '', subject } = useParams<'ticketDetail'>().request;
  const user = useSelector(getSessionAccount);
  const column = useRef<ScrollView>(null);
  /** What the service has told with an answer needn't be asked for. */
  const told = useRef<Json>(undefined);
  const comments = usePages(
    async () => {
      const newestFirst = told.current ?? (await ZendeskAPI.fetchCommentsForRequestId(id));
      told.current = undefined;
      const rows = parseList(newestFirst, (comment: Json) =>
        CustomerSupportComment.parse(comment, authorOf(comment.author ?? {}, user)),
      ).reverse();
      return { rows, total: rows.length };
    },
    (comment) => comment.id,
  );
  const { refreshing, refresh } = useRefresh(comments);

  return (
    <>
      <CustomizableSceneHeader leftSection={<BackButton />} />
      <KeyboardAwareView>
        <View style={styles.head}>
          <Text role="heading" numberOfLines={2} style={styles.subject}>
            {subject || `(${t('communications.noSubject')})`}
          </Text>
        </View>
        <ScrollView
          ref={column}
          style={styles.column}
          contentContainerStyle={styles.cards}
          onContentSizeChange={() => column.current?.scrollToEnd({ animated: false })}
          refreshControl={<PullToRefresh refreshing={refreshing} onRefresh={refresh} />}
        >
          {comments.rows.map((comment) => (
            <TicketComment key={comment.id} comment={comment} loggedAccount={user} />
          ))}
          {comments.rows.length === 0 && comments.load === 'loading' && <PlaceholderRows count={3} />}
          {comments.rows.length === 0 && comments.load === 'failed' && <LoadingFailed onRetry={comments.onReload} />}
        </ScrollView>
        <CustomerSupportCommentBar
          requestId={id}
          comments={comments.rows}
          onSent={(newestFirst) => {
            told.current = newestFirst;
            comments.onReload();
          }}
        />
      </KeyboardAwareView>
    </>
  );
}

function TicketComment({ comment, loggedAccount }: { comment: CustomerSupportComment; loggedAccount?: Account }) {
  const { createdAt, attachments } = comment;
  const account = comment.account ?? new Account();
  const isOwn = Account.areEquals(account, loggedAccount);
  return (
    <Card listed style={styles.card}>
      <View style={styles.author}>
        <AccountAvatar account={account} size={Metrics.icons.large} />
        <View style={styles.names}>
          <Text style={[styles.name, !isOwn && styles.agent]}>
            {account.displayName()}
            {isOwn && ` (${t('communications.you')})`}
          </Text>
          {createdAt && <Text style={styles.time}>{displayDate('long_month_hour', createdAt)}</Text>}
        </View>
      </View>
      {comment.hasText && (
        <Text selectable style={styles.text}>
          {comment.text}
        </Text>
      )}
      {attachments.map((attachment) => (
        <AttachmentListItem key={attachment.id} disabled attachment={Attachment.parse(attachment)} />
      ))}
    </Card>
  );
}

interface BarProps {
  requestId: string;
  /** Those known so far. */
  comments: CustomerSupportComment[];
  onSent: (newestFirst: Json) => void;
}

/** The answer being written. It belongs to its ticket, and stays until the support has it. */
function CustomerSupportCommentBar({ requestId, comments, onSent }: BarProps) {
  /** Another form with the same words may hold other pictures. */
  const form = useId();
  const [comment, setComment] = useState('');
  const [sending, setSending] = useState(false);
  const { attachments, isUploading, add, remove, clear, join, removeSent } = useAttachments();
  useUnsavedForm(!!comment || attachments.length > 0, { isSending: sending });

  const send = async () => {
    Keyboard.dismiss();
    setSending(true);
    try {
      const isNew = ({ id, text }: CustomerSupportComment) =>
        text === comment && !comments.some((known) => known.id === id);
      const sent = sendChange(
        `ticket ${form}: ${comment}`,
        () => ZendeskAPI.addComment(requestId, comment, join()),
        async () => {
          const list = await ZendeskAPI.fetchCommentsForRequestId(requestId);
          const arrived = parseList(list, CustomerSupportComment.parse).filter(isNew);
          return arrived.length > 0 && removeSent(arrived) && list;
        },
      );
      onSent(await tellingFailure(sent));
      setComment('');
      clear();
    } catch {}
    setSending(false);
  };
  const isOff = !comment || isUploading;
  return (
    <View style={styles.bar}>
      <AttachmentPreviews attachments={attachments} isUploading={isUploading} onRemove={sending ? undefined : remove} />
      <View style={styles.answer}>
        <TextInput
          multiline
          value={comment}
          editable={!sending}
          onChangeText={setComment}
          placeholder={t('customerSupport.answer')}
          aria-label={t('customerSupport.answer')}
          placeholderTextColor={Colors.onSurface.secondary}
          style={styles.field}
        />
        <AttachmentPickerButton
          icon="camera"
          iconColor={Colors.linkBlue}
          addAttachment={add}
          disabled={sending}
          style={styles.picker}
        />
        <Button
          theme="accent"
          text={t('customerSupport.send')}
          loading={sending}
          disabled={isOff || sending}
          onPress={send}
          style={[styles.send, isOff && styles.off]}
          textStyle={isOff && styles.offText}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { padding: Metrics.xregularMargin, backgroundColor: Colors.primary },
  subject: { ...Fonts.sub('medium'), lineHeight: 22 },
  column: { flex: 1, backgroundColor: Colors.paleBlueBackground },
  cards: { paddingBottom: Metrics.smallMargin },
  card: { gap: Metrics.littleMargin, padding: Metrics.regularMargin },
  author: { flexDirection: 'row', alignItems: 'center', gap: Metrics.littleMargin },
  names: { flex: 1 },
  name: Fonts.sub('medium'),
  agent: { color: Colors.linkBlue },
  time: { ...Fonts.xsmall(), color: Colors.onSurface.secondary },
  text: { ...Fonts.sub(), lineHeight: 22 },
  bar: { backgroundColor: Colors.primary, ...ApplicationStyles.shadow.top },
  answer: { flexDirection: 'row', alignItems: 'flex-end', paddingLeft: Metrics.xregularMargin },
  field: {
    ...ApplicationStyles.bareInput,
    ...ApplicationStyles.growingInput,
    ...Fonts.sub(),
    flex: 1,
    lineHeight: 20,
    maxHeight: 100,
    // Not padding, in which a browser shows halves of the lines beyond.
    marginVertical: 22,
  },
  picker: { marginVertical: Metrics.smallMargin },
  // Pale, its word couldn't be read.
  send: { margin: Metrics.smallMargin, marginLeft: Metrics.tightMargin, opacity: 1 },
  off: { backgroundColor: Colors.disabledBackground },
  offText: { color: Colors.onSurface.secondary },
});
