import type { RootState } from '../../../app/store';
import { keyOf } from '../../../contacts/picking/choice';
import { t } from '../../../i18n';
import { SnackBar } from '../../../main/components/overlays/SnackBar';
import { buildHtmlLink } from '../../../main/components/text/links';
import { PendoEvents, trackEvent } from '../../../main/reporting/analytics';
import { sendChange } from '../../../main/rest/changes';
import { getUserToken } from '../../../main/session/authenticationState';
import { getSessionAccount } from '../../../main/session/sessionState';
import type { AsyncAction } from '../../../main/store/action';
import { Account } from '../../../models/account';
import type { Attachment } from '../../../models/attachment';
import { getMessagingMenuSelectedMenuType } from '../../sharedMessagingState';
import { CommentsAPI } from '../CommentsAPI';
import { CommunicationsAPI } from '../CommunicationsAPI';
import type { Comment } from '../comment';
import type { Message } from '../message';
import { refreshMessages } from '../messagesActions';
import { commentSent, getMessage, ITEMS_PER_PAGE } from '../messagesState';
import { plainText } from '../plainText';
import type { Addressee } from '../recipient';
import { concatenateComments, recipientLabel } from './forwardQuote';
import type { ReplyMode } from './replyModes';
import { keep } from './unsentAnswer';

/** What is written to a message, and what becomes of it. */
export interface Answer {
  replyMode: ReplyMode;
  replyToMessage: Message;
  text: string;
  attachments: Attachment[];
  /** What a forward passes on, without these of its files, and to whom. */
  comments: Comment[];
  withoutFiles: (number | undefined)[];
  recipients: Addressee[];
  /** Of one that may have been sent before: the comments that there were until then. */
  known?: (number | undefined)[];
}

export const emptyAnswer = { text: '', attachments: [], withoutFiles: [], recipients: [], known: undefined };

/** All that go with it. */
export function filesOf({ replyMode, comments, withoutFiles, attachments }: Answer) {
  if (replyMode !== 'forward') return attachments;
  const passedOn = comments.flatMap((comment) => comment.attachments).filter(({ id }) => !withoutFiles.includes(id));
  return [...passedOn, ...attachments];
}

/** An answer as the service has it: in the thread, or as a message of its own. */
export interface Sent {
  comment?: Comment;
  messageId?: number;
}

const staysInThread = ({ replyMode }: Answer) => replyMode === 'replyOne' || replyMode === 'replyAll';

const htmlOf = ({ replyMode, replyToMessage, comments, text }: Answer, account: Account) => {
  const html = buildHtmlLink(text);
  if (replyMode !== 'forward') return html;
  const quote = concatenateComments(replyToMessage, comments, account, recipientLabel(replyToMessage, account));
  return `${html}<br><br>${quote}`;
};

/** What the user has sent to where the answer goes, as far as it can be mistaken for it. */
const fetchSent =
  (answer: Answer): AsyncAction<Promise<Sent[]>> =>
  async (_dispatch, getState) => {
    const token = getUserToken(getState());
    const account = getSessionAccount(getState());
    const isOwn = ({ comment }: Sent) => Account.areEquals(comment?.account, account);
    if (staysInThread(answer)) {
      const { id = 0 } = answer.replyToMessage;
      const { comments } = await CommunicationsAPI.fetchMessage(token, account?.id, id, true);
      return comments.map((comment) => ({ comment })).filter(isOwn);
    }
    const { messages } = await CommunicationsAPI.fetchMessages(token, '', 'sent', undefined, 1, ITEMS_PER_PAGE);
    return messages.map(({ id, lastComment }) => ({ messageId: id, comment: lastComment })).filter(isOwn);
  };

const post =
  (answer: Answer, text: string): AsyncAction<Promise<Sent>> =>
  async (_dispatch, getState) => {
    const token = getUserToken(getState());
    const accountId = getSessionAccount(getState())?.id;
    const { replyMode, replyToMessage } = answer;
    const attachments = filesOf(answer);
    if (staysInThread(answer)) {
      return { comment: await CommentsAPI.sendComment(token, accountId, replyToMessage.id, text, attachments) };
    }
    if (replyMode === 'forward') {
      const { comments, recipients } = answer;
      const { discussion } = await CommentsAPI.sendForward(token, {
        commentId: comments.at(-1)?.id,
        text,
        attachments,
        recipients,
      });
      return { messageId: discussion?.discussion_id };
    }
    const messageId = replyToMessage.id;
    const attachmentIds = attachments.map(({ id }) => id);
    const reply = { accountId, text, messageId, attachmentIds };
    return { messageId: (await CommunicationsAPI.sendReplyMessageFromComment(token, reply)).id };
  };

const words = (html?: string) => plainText(html, Number.POSITIVE_INFINITY);

/** The comments that can't be the answer, since they are there before it is sent. */
const fetchKnown =
  (answer: Answer): AsyncAction<Promise<Answer['known']>> =>
  async (dispatch, getState) => {
    if (staysInThread(answer)) return heldMessage(getState(), answer).comments.map(({ id }) => id);
    return (await dispatch(fetchSent(answer))).map(({ comment }) => comment?.id);
  };

/** What the user has sent since then with the same words is the answer. What was changed meanwhile is another one. */
export const findSent =
  (answer: Answer): AsyncAction<Promise<Sent | undefined>> =>
  async (dispatch, getState) => {
    const { known } = answer;
    if (!known) return;
    const text = words(htmlOf(answer, getSessionAccount(getState()) ?? new Account()));
    const sent = await dispatch(fetchSent(answer));
    return sent.find(({ comment }) => !known.includes(comment?.id) && words(comment?.text) === text);
  };

export const sendAnswer =
  (answer: Answer): AsyncAction<Promise<Sent>> =>
  async (dispatch, getState) => {
    const { replyMode, replyToMessage, attachments, recipients } = answer;
    const text = htmlOf(answer, getSessionAccount(getState()) ?? new Account());
    await keep(answer);
    let { known } = answer;
    return sendChange(
      `message ${replyToMessage.id} answer: ${replyMode} ${[...attachments.map(({ id }) => id), ...recipients.map(keyOf)]} ${text}`,
      async () => (await dispatch(findSent(answer))) ?? dispatch(post(answer, text)),
      () => dispatch(findSent({ ...answer, known })),
      async () => {
        known ??= await dispatch(fetchKnown(answer));
        await keep({ ...answer, known });
      },
    );
  };

/** The answered message as it is by now. */
const heldMessage = (state: RootState, { replyToMessage }: Answer) =>
  getMessage(state, replyToMessage.id ?? 0) ?? replyToMessage;

/** An answer has gone out: its thread gets the comment, the list the message that it has begun. */
export const answerSent =
  (answer: Answer, { comment }: Sent): AsyncAction =>
  (dispatch, getState) => {
    if (staysInThread(answer)) {
      const message = heldMessage(getState(), answer);
      // The news of it may have come first.
      const isHeld = message.comments.some(({ id }) => id === comment?.id);
      if (comment && !isHeld) dispatch(commentSent(message, comment));
      if (getMessagingMenuSelectedMenuType(getState()) === 'archives') {
        const text = t('communications.messagingSnackbar.messageMovedToMessages', { count: 1 });
        SnackBar.show({ text, hasButton: false });
      }
      return;
    }
    if (answer.replyMode === 'replyToSender') {
      trackEvent(PendoEvents.ACTION_SEND_COMMUNICATION, {
        participants_number: 1,
        text_length: answer.text.length,
        urgent: false,
      });
    }
    dispatch(refreshMessages());
  };
