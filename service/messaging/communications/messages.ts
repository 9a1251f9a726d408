/*
 * Creates, sends, answers and marks secure messages in the store. A message begins as a draft with
 * its author as sole participant; `release` adds everyone whom the addressees reach, and `tell`
 * then sends events, badges and pushes to the participants. Changing facts and telling people are
 * separate steps, so a caller of `release` or `addComment` must call `tell` afterwards if people
 * are to hear of it. What one person does to a message goes through `changes` and touches only
 * their own participant facts.
 */
import { mayInGroup } from '../../contacts/groups';
import { fullName, plain } from '../../contacts/people';
import { storedFile } from '../../files/files';
import { forbidden, invalid } from '../../frame/failure';
import { sendBadges } from '../../notifications/badges';
import { sendPush } from '../../notifications/push';
import type { Store } from '../../store';
import {
  type Addressee,
  type CommentFacts,
  lastComment,
  type ParticipantFacts,
  participantOf,
  reachedBy,
  type SecureMessageFacts,
} from './facts';

/**
 * All fields but `text` and `fileIds` bear the names they have in the message's facts, because
 * `writeDraft` assigns them directly.
 */
export interface MessageContent {
  subject: string;
  text: string;
  fileIds: number[];
  addressees: Addressee[];
  groupId?: number;
  urgent: boolean;
  ackRequired: boolean;
  replyOnlyToSender: boolean;
}

const participant = (accountId: number, isAuthor: boolean): ParticipantFacts => ({
  accountId,
  unread: !isAuthor,
  archived: false,
  trashed: false,
  deleted: false,
  acknowledged: false,
  folderId: null,
  readId: 0,
});

const newComment = (store: Store, authorId: number, text: string, fileIds: number[]): CommentFacts => {
  // The files are looked up before a comment id is taken, so a lookup that throws leaves nothing
  // behind.
  for (const id of fileIds) storedFile(store, id);
  return { id: store.newId('comment'), authorId, text, fileIds, at: store.clock.now() };
};

/** What the author's draft says from now on. */
export function writeDraft(store: Store, message: SecureMessageFacts, content: MessageContent): void {
  // Text and files don't belong to the message itself but to its first comment.
  const { text, fileIds, ...fields } = content;
  // The result isn't needed here: resolving the addressees first means that one who can't be found
  // stops the write before the draft changes.
  reachedBy(store, content.addressees);
  // Each write replaces the single comment with a new one, with a new id and time, so a draft
  // never collects comments.
  Object.assign(message, fields, { comments: [newComment(store, message.authorId, text, fileIds)] });
}

export function addDraft(store: Store, authorId: number, content: MessageContent, id = store.newId('secureMessage')) {
  const message: SecureMessageFacts = {
    id,
    authorId,
    draft: true,
    comments: [],
    participants: new Map([[authorId, participant(authorId, true)]]),
    ...content,
  };
  writeDraft(store, message, content);
  // Stored only once the content has been written, so content that is refused leaves no half-made
  // message.
  store.secureMessages.set(id, message);
  return message;
}

/** The draft reaches its people: a mere fact, of which nobody is told. */
export function release(store: Store, message: SecureMessageFacts): void {
  const { authorId, groupId, addressees } = message;
  // Both checks come before the first change, so a refusal here leaves the draft as it was.
  if (groupId !== undefined && !mayInGroup(store.group(groupId), authorId, 'post_as_group')) throw forbidden();
  if (addressees.length === 0) throw invalid();
  // Groups and lists are resolved at this moment, so later members don't become participants. The
  // author is skipped to keep their own facts, which are already marked as read.
  for (const id of reachedBy(store, addressees)) {
    if (id !== authorId) message.participants.set(id, participant(id, false));
  }
  message.draft = false;
  // A draft written at 9:00 and sent at 10:00 bears 10:00, and is sorted by it.
  lastComment(message).at = store.clock.now();
}

export function send(store: Store, message: SecureMessageFacts): void {
  // Must come before telling, which goes through the participants that are added here.
  release(store, message);
  tell(store, message, message.authorId, 'add_message');
}

/** A reply to all; a mere fact. It brings the message back from its writer's archive. */
export function addComment(
  store: Store,
  message: SecureMessageFacts,
  authorId: number,
  text: string,
  fileIds: number[],
): CommentFacts {
  if (message.draft) throw invalid();
  if (message.replyOnlyToSender && authorId !== message.authorId) throw forbidden();
  const comment = newComment(store, authorId, text, fileIds);
  message.comments.push(comment);
  // The writer has read everything by writing; for everybody else the message is unread again,
  // even if they had opened it.
  for (const other of message.participants.values()) other.unread = other.accountId !== authorId;
  // Others keep it archived: for them it turns unread there, but doesn't return to the inbox or
  // count in the badge.
  participantOf(message, authorId).archived = false;
  return comment;
}

export function tell(
  store: Store,
  message: SecureMessageFacts,
  writerId: number,
  event: 'add_message' | 'add_comment',
): void {
  const writer = fullName(store.account(writerId));
  for (const accountId of message.participants.keys()) {
    // The writer gets the event and the badges too, but no push about their own words.
    store.channels.send(`presence-badges-${accountId}`, event, { discussion_id: message.id });
    sendBadges(store, accountId);
    if (accountId !== writerId) pushMessage(store, message, accountId, writer);
  }
}

function pushMessage(store: Store, message: SecureMessageFacts, accountId: number, writer: string): void {
  const settings = store.account(accountId).messagingSettings.communication;
  // In this mode only urgent messages get through; any other mode lets all of them pass.
  if (settings.mode === 'mobile_urgent_and_mention' && !message.urgent) return;
  // The channel below is the sound's name without its ending: 'beep_short.mp3' gives 'beep_short'.
  const sound = message.urgent ? settings.specialSoundName : settings.normalSoundName;
  sendPush(store, accountId, {
    notification_id: lastComment(message).id,
    title: writer,
    body: message.subject,
    is_com_notification: true,
    target_id: message.id,
    channel: sound.replace('.mp3', ''),
    sound,
    priority: 'high',
  });
}

export function markAsOpened(store: Store, message: SecureMessageFacts, accountId: number): void {
  const reader = participantOf(message, accountId);
  // Set even when the message already counts as read, since the 'read' change clears `unread`
  // without moving `readId`.
  reader.readId = lastComment(message).id;
  if (!reader.unread) return;
  reader.unread = false;
  sendBadges(store, accountId);
}

type Change = (participant: ParticipantFacts) => void;

const set =
  (change: Partial<ParticipantFacts>): Change =>
  (participant) => {
    Object.assign(participant, change);
  };

/** What a participant can do to a message, by the service's own words. */
export const changes = new Map<unknown, Change>([
  ['archive', set({ archived: true })],
  ['unarchived', set({ archived: false })],
  ['trashed', set({ trashed: true })],
  ['untrashed', set({ trashed: false })],
  ['delete', set({ deleted: true })],
  ['undelete', set({ deleted: false })],
  ['read', set({ unread: false })],
  ['unread', set({ unread: true })],
  ['acknowledged', set({ acknowledged: true })],
]);

/** Whether subject, texts or people hold the words. */
export function isFound(store: Store, message: SecureMessageFacts, query: string): boolean {
  const people = [...message.participants.keys()].map((id) => fullName(store.account(id)));
  const texts = message.comments.map(({ text }) => text);
  // The query must lie within a single one of these: 'bed 4 free' doesn't match the subject 'Bed
  // 4' with the text 'Free now'.
  return [message.subject, ...texts, ...people].some((words) => plain(words).includes(plain(query)));
}
