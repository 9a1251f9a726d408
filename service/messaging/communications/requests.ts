/*
 * Answers the requests for secure messages: listings, folders, reading, drafts, sending, comments,
 * forwards and changes of state. A handler first finds the message through `requested` or
 * `commented`, which refuse anyone who isn't a participant, then lets the functions of `messages`
 * change it and those of `views` shape the answer. New messages that are to go out at once pass
 * through `sendNew`, and changes of state through `change`, so that a refusal leaves nothing half
 * done.
 */
import { person } from '../../contacts/people';
import type { Comment, MessageFolder, MessageRow, SecureMessage } from '../../entities/communications';
import type { Person } from '../../entities/people';
import { openedFile } from '../../files/requests';
import { invalid, notFound } from '../../frame/failure';
import type { Requests, ServiceRequest } from '../../frame/request';
import { sendBadges } from '../../notifications/badges';
import {
  type Addressee,
  inMailbox,
  isReceived,
  lastComment,
  messageOf,
  messagesOf,
  type ParticipantFacts,
  participantOf,
  type SecureMessageFacts,
} from './facts';
import {
  addComment,
  addDraft,
  changes,
  isFound,
  type MessageContent,
  markAsOpened,
  send,
  tell,
  writeDraft,
} from './messages';
import { commentView, folderView, messageView, rowView } from './views';

/**
 * `own` is what the message is for the person who asks, so the same message can stand in different
 * listings for different people.
 */
type Listing = (message: SecureMessageFacts, own: ParticipantFacts) => boolean;

const listings: Record<string, Listing> = {
  inbox: isReceived,
  unread: (message, own) => isReceived(message, own) && own.unread,
  urgent: (message, own) => isReceived(message, own) && message.urgent,
  // A message of one's own that somebody has answered stands both here and in the inbox.
  sent: (message, own) => !message.draft && message.authorId === own.accountId && inMailbox(own),
  // The author needs no check, since a draft has no other participant.
  draft: (message, own) => message.draft && inMailbox(own),
  all: (_, own) => inMailbox(own),
  // The trash wins over the archive: a message with both flags is listed under 'trashed' alone.
  archives: (_, { archived, trashed }) => archived && !trashed,
  trashed: (_, { trashed }) => trashed,
};

/**
 * Handlers treat these fields as optional and fill in what is absent.
 */
interface Body {
  attachment_ids: number[];
  discussion_id: number;
  draft: boolean;
  recipients: Addressee[];
  send_as_group_id: number;
  subject: string;
  text: string;
  urgent: boolean;
  ack_required: boolean;
  reply_only_to_sender: boolean;
  state: string;
  forward_to: Addressee[];
}

const addressees: Addressee[] = [{ id: 0, type: 'account' }];
/**
 * Samples of the shape that a body should have: the values themselves are never used as content.
 */
const example = { attachment_ids: [0], subject: '', text: '', recipients: addressees, forward_to: addressees };

/** Only files that the writer may open. A forward carries those of others. */
function sentFiles(request: ServiceRequest, ids: number[] = []): number[] {
  for (const id of ids) openedFile(request, id);
  return ids;
}

/**
 * Turns the wire's names into the service's own. An absent `send_as_group_id` stays undefined,
 * which means that the author writes in their own name; on a rewritten draft it also clears an
 * earlier group.
 */
const contentOf = (request: ServiceRequest, body: Partial<Body>): MessageContent => ({
  subject: body.subject ?? '',
  text: body.text ?? '',
  fileIds: sentFiles(request, body.attachment_ids),
  addressees: body.recipients ?? [],
  groupId: body.send_as_group_id,
  urgent: body.urgent ?? false,
  ackRequired: body.ack_required ?? false,
  replyOnlyToSender: body.reply_only_to_sender ?? false,
});

/**
 * A message that the person has deleted is still found here, which is what lets 'undelete' reach
 * it.
 */
const requested = (request: ServiceRequest) => messageOf(request.store, request.id('message'), request.me.id);

/** For all of them, or for none when one is refused. */
function change(request: ServiceRequest, ids: number[], state: unknown): void {
  const { store, me } = request;
  const apply = changes.get(state);
  if (!apply) throw invalid();
  // All ids are looked up before the first change is applied. With [8006, 99] the unknown 99
  // throws while 8006 is still untouched. An id named twice does no harm, as each change sets a
  // fixed value.
  const messages = ids.map((id) => messageOf(store, id, me.id));
  for (const message of messages) apply(participantOf(message, me.id));
  // Once for the whole batch, after the last change, so the badge shows the final count.
  sendBadges(store, me.id);
}

/** A comment stands in the path. */
function commented(request: ServiceRequest): SecureMessageFacts {
  const id = request.id('comment');
  const message = [...request.store.secureMessages.values()].find(({ comments }) =>
    comments.some((comment) => comment.id === id),
  );
  // An unknown comment and one in somebody else's discussion get the same answer, so the reply
  // doesn't tell them apart.
  if (!message?.participants.has(request.me.id)) throw notFound();
  return message;
}

const people = (request: ServiceRequest, participants: ParticipantFacts[]): Person[] =>
  participants.map(({ accountId }) => person(request, request.store.account(accountId)));

const othersThan = ({ participants }: SecureMessageFacts, authorId: number) =>
  [...participants.values()].filter(({ accountId }) => accountId !== authorId);

function sendNew(request: ServiceRequest, content: MessageContent): SecureMessageFacts {
  const message = addDraft(request.store, request.me.id, content);
  // The message has to be in the store as a draft before it is sent. If sending is refused, it is
  // taken out again, so no draft appears that the person never asked for.
  try {
    send(request.store, message);
  } catch (refusal) {
    request.store.secureMessages.delete(message.id);
    throw refusal;
  }
  return message;
}

export const communicationsRequests: Requests = {
  'GET api/v2/communication/{path}': (request): MessageRow[] => {
    const { store, me } = request;
    const path = request.word('path');
    // `hasOwn` keeps words that every object inherits, such as 'toString', from passing as a
    // listing.
    const isListed = Object.hasOwn(listings, path) && listings[path];
    if (!isListed) throw notFound();
    // An empty text gives 0 and one that is no number gives NaN; both switch the folder filter
    // off.
    const folderId = Number(request.text('folderId'));
    const found = messagesOf(store, me.id)
      .filter((message) => isListed(message, participantOf(message, me.id)))
      .filter((message) => !folderId || participantOf(message, me.id).folderId === folderId)
      .filter((message) => isFound(store, message, request.text('query')))
      .sort((a, b) => lastComment(b).at - lastComment(a).at || b.id - a.id);
    // Counted before the page is cut, so the client learns the full number: 45 found stay 45,
    // whatever the page holds.
    request.answerHeaders['x-total-count'] = String(found.length);
    return request.page(found).map((message) => rowView(request, message));
  },

  'GET api/v2/messages/folders': (request): MessageFolder[] =>
    request.store.messageFolders
      .filter(({ accountId, parentId }) => accountId === request.me.id && parentId === null)
      .map((folder, index) => folderView(request, folder, index)),

  'GET api/v2/accounts/{me}/messages/{message}': (request): SecureMessage => {
    const message = requested(request);
    // Marked before the view is built, so the answer already shows the message as read.
    if (!request.flag('do_not_mark_as_read')) markAsOpened(request.store, message, request.me.id);
    return messageView(request, message);
  },

  'GET api/v2/messages/discussions/{message}/participants': (request): Person[] =>
    people(request, request.page([...requested(request).participants.values()], 50)),

  'GET api/v2/messages/discussions/{message}/participants/acknowledged': (request): Person[] => {
    const message = requested(request);
    const isWanted = request.flag('acknowledged');
    // The sender is left out, as in the acknowledged count of the discussion.
    return people(
      request,
      othersThan(message, message.authorId).filter(({ acknowledged }) => acknowledged === isWanted),
    );
  },

  'GET api/v2/messages/discussions/{message}/comments_read': (request): { readCommentCount: number }[] => {
    const message = requested(request);
    // `readId` covers all earlier comments. With readers at 10, 12 and 12, none of them the
    // author, comment 10 counts 3 and comment 12 counts 2.
    return message.comments.map(({ id, authorId }) => ({
      readCommentCount: othersThan(message, authorId).filter(({ readId }) => readId >= id).length,
    }));
  },

  'GET api/v2/messages/comments/{comment}/read_accounts': (request): Person[] => {
    const message = commented(request);
    const id = request.id('comment');
    // `commented` has already found this comment, so the 0 only satisfies the type.
    const authorId = message.comments.find((comment) => comment.id === id)?.authorId ?? 0;
    const isWanted = request.flag('read');
    // The comparison of ids is made first, and its outcome is then compared with the wish: without
    // the flag this lists those who haven't read it.
    const found = othersThan(message, authorId).filter(({ readId }) => readId >= id === isWanted);
    return people(request, request.page(found, 50));
  },

  'PUT api/v2/accounts/{me}/messages/{message}': (request) => {
    const { store, me } = request;
    const message = requested(request);
    const state = request.text('state');
    // Comes before the check for drafts, because a change of state is allowed on sent messages and
    // for every participant.
    if (state) return change(request, [message.id], state);
    // What has been sent stays as it is, however late a draft of it arrives.
    if (!message.draft || message.authorId !== me.id) throw invalid();
    const body = request.body<Body>(example);
    // A shallow copy is enough for the text, since `writeDraft` puts a new list of comments in
    // place of the old one instead of altering it.
    const before = { ...message };
    writeDraft(store, message, contentOf(request, body));
    // A body without `draft` sends the message, just like one with false.
    if (body.draft) return;
    try {
      send(store, message);
    } catch (refusal) {
      // A refused sending also takes back the new content, so the draft reads as it did before the
      // request.
      Object.assign(message, before);
      throw refusal;
    }
  },

  'PUT api/v2.1/accounts/{me}/messages': (request) => {
    const { ids, state } = request.body({ ids: [0], state: '' });
    change(request, ids ?? [], state);
  },

  'DELETE api/v2/accounts/{me}/messages/{message}': (request) => {
    const message = requested(request);
    // Nobody else has a draft, so it can go altogether. A sent message is only flagged for this
    // person and stays for the others.
    if (message.draft) request.store.secureMessages.delete(message.id);
    else change(request, [message.id], 'delete');
  },

  'PUT api/v2/accounts/{me}/messages/delete_all': (request) => {
    const { store, me } = request;
    const trashed = messagesOf(store, me.id).filter((message) => participantOf(message, me.id).trashed);
    const ids = trashed.map(({ id }) => id);
    change(request, ids, 'delete');
  },

  'POST api/v2/accounts/{me}/messages': (request): { id: number } => {
    const { store, me } = request;
    const body = request.body<Body>(example);
    // An answer to the sender alone is a new message of its own, with the old subject and the old
    // author as its one addressee. Recipients and urgency in the body are ignored.
    if (body.discussion_id) {
      const { authorId, subject } = messageOf(store, body.discussion_id, me.id);
      const { text, attachment_ids } = body;
      const recipients: Addressee[] = [{ id: authorId, type: 'account' }];
      return { id: sendNew(request, contentOf(request, { text, attachment_ids, subject, recipients })).id };
    }
    const content = contentOf(request, body);
    return { id: (body.draft ? addDraft(store, me.id, content) : sendNew(request, content)).id };
  },

  'PUT api/1.1.6/accounts/{me}/messages/{message}': (request): Comment => {
    const { store, me } = request;
    const message = requested(request);
    const { text = '', attachment_ids = [], state } = request.body<Body>(example);
    // A comment may lack text if it brings a file, and the other way round, but not both.
    if (state !== 'comment' || (!text && attachment_ids.length === 0)) throw invalid();
    const comment = addComment(store, message, me.id, text, sentFiles(request, attachment_ids));
    // After the comment is added, because the push takes its id from the last comment and the
    // badge counts the new unread state.
    tell(store, message, me.id, 'add_comment');
    return commentView(request, comment);
  },

  'POST api/v2/messages/{comment}/forward': (request): { id: number; discussion: { discussion_id: number } } => {
    // Subject and urgency come from the message that is forwarded; text, files and addressees come
    // from the body.
    const { subject, urgent } = commented(request);
    const { text, attachment_ids, forward_to } = request.body<Body>(example);
    const content = contentOf(request, { subject, urgent, text, attachment_ids, recipients: forward_to });
    const message = sendNew(request, content);
    return { id: lastComment(message).id, discussion: { discussion_id: message.id } };
  },
};
