/*
 * Shapes stored messages, comments and folders into what clients receive, seen by one viewer.
 * `rowView` is the base: it joins the viewer's own flags with the discussion and the last comment,
 * and `messageView` takes its result apart and adds all the comments under the names of the
 * single-message answer. Nothing is changed here, but the viewer must be a participant, or the
 * lookup of their facts throws.
 */
import { distributionList, fullGroup, listOf, shortGroup } from '../../contacts/groups';
import { person } from '../../contacts/people';
import type {
  Comment,
  Discussion,
  MessageFolder,
  MessageRow,
  Recipient,
  SecureMessage,
} from '../../entities/communications';
import { attachment, storedFile } from '../../files/files';
import type { Viewer } from '../../store';
import {
  type Addressee,
  type CommentFacts,
  concernedBy,
  lastComment,
  type MessageFolderFacts,
  messagesOf,
  participantOf,
  type SecureMessageFacts,
} from './facts';

/**
 * Instants are milliseconds since 1970: 0 becomes '1970-01-01T00:00:00.000Z'.
 */
const text = (instant: number) => new Date(instant).toISOString();

export function commentView(viewer: Viewer, { id, authorId, text: words, fileIds, at }: CommentFacts): Comment {
  const { store } = viewer;
  return {
    id,
    created_at: text(at),
    text: words,
    account: person(viewer, store.account(authorId)),
    attachments: fileIds.map((fileId) => attachment(store, storedFile(store, fileId))),
    rich_text: true,
  };
}

function recipient(viewer: Viewer, { id, type }: Addressee): Recipient {
  const { store } = viewer;
  if (type === 'account') return { type, recipient: person(viewer, store.account(id)) };
  if (type === 'group') return { type, recipient: fullGroup(viewer, store.group(id)) };
  // What is neither an account nor a group is a distribution list.
  return { type, recipient: distributionList(viewer, listOf(store, id)) };
}

function discussion(viewer: Viewer, message: SecureMessageFacts): Discussion {
  const { store, me } = viewer;
  const { participants, comments, authorId, groupId } = message;
  // For a draft the participants' count is of those it would reach, its author included, though
  // none of them has it yet. The acknowledged count leaves the author out.
  return {
    id: message.id,
    draft: message.draft,
    urgent: message.urgent,
    subject: message.subject,
    commentsCount: comments.length,
    postedAsGroup: groupId !== undefined,
    lastCommentAt: text(lastComment(message).at),
    participantsCount: concernedBy(store, message).size,
    attachmentsCount: comments.flatMap(({ fileIds }) => fileIds).length,
    ackRequired: message.ackRequired,
    acknowledged: participantOf(message, me.id).acknowledged,
    acknowledgedCount: [...participants.values()].filter(
      ({ accountId, acknowledged }) => acknowledged && accountId !== authorId,
    ).length,
    account: person(viewer, store.account(authorId)),
    group: groupId === undefined ? null : shortGroup(viewer, store.group(groupId)),
  };
}

/** The other person when exactly two are involved. */
function receiver(viewer: Viewer, message: SecureMessageFacts) {
  const { store, me } = viewer;
  // With the viewer taken out, one id left means a talk between two. A draft to a single person
  // names them already, and one without addressees leaves nobody and gives null.
  const [other, ...more] = [...concernedBy(store, message)].filter((id) => id !== me.id);
  return other === undefined || more.length > 0 ? null : person(viewer, store.account(other));
}

export function rowView(viewer: Viewer, message: SecureMessageFacts): MessageRow {
  const { archived, trashed, unread, folderId } = participantOf(message, viewer.me.id);
  // The creation time is that of the first comment, the message's own text, so for a draft it
  // moves with each save.
  return {
    archived,
    trashed,
    unread,
    folderId,
    createdAt: text(message.comments[0]?.at ?? 0),
    receiver: receiver(viewer, message),
    recipients: message.addressees.map((addressee) => recipient(viewer, addressee)),
    lastComment: commentView(viewer, lastComment(message)),
    discussion: discussion(viewer, message),
  };
}

export function messageView(viewer: Viewer, message: SecureMessageFacts): SecureMessage {
  // The fields named here go out under other names or in another form; the rest of the row is
  // passed on unchanged. A field added to `rowView` therefore appears in this answer too, unless
  // it is taken out here.
  const { folderId, createdAt, lastComment: last, discussion: summary, ...row } = rowView(viewer, message);
  return {
    ...row,
    id: message.id,
    created_at: createdAt,
    topic: message.subject,
    urgent: message.urgent,
    folder_id: folderId,
    draft: message.draft,
    comments: message.comments.map((comment) => commentView(viewer, comment)),
    comments_count: message.comments.length,
    last_comment: last,
    discussion: summary,
    reply_only_to_sender: message.replyOnlyToSender,
    ack_required: message.ackRequired,
    acknowledged: summary.acknowledged,
    acknowledged_count: summary.acknowledgedCount,
    posted_as_group: summary.postedAsGroup,
    group: summary.group,
    participants_count: summary.participantsCount,
    attachments_count: summary.attachmentsCount,
  };
}

export function folderView(viewer: Viewer, folder: MessageFolderFacts, place: number): MessageFolder {
  const { store, me } = viewer;
  const { id, name, parentId, accountId } = folder;
  // Children are shaped by the same function, level by level, so a folder must never be its own
  // ancestor or this wouldn't end.
  const children = store.messageFolders.filter((child) => child.parentId === id);
  // `place` counts from 0 and the display sequence from 1. The number of discussions covers this
  // folder alone, without its children, and includes archived and trashed messages but not deleted
  // ones.
  return {
    id,
    name,
    accountId,
    displaySequence: place + 1,
    discussionCount: messagesOf(store, me.id).filter((message) => participantOf(message, me.id).folderId === id).length,
    parentFolderId: parentId,
    folderChildren: children.map((child, index) => folderView(viewer, child, index)),
  };
}
