import type { Moment } from 'moment-timezone';
import { Account } from '../../models/account';
import { Group } from '../../models/group';
import { type Json, parseList, parseTime, pick, recordOf } from '../../models/record';
import { Comment } from './comment';
import { Discussion } from './discussion';
import { Recipient } from './recipient';

interface MessageFields {
  id?: number;
  createdAt?: Moment;
  topic?: string;
  unread: boolean;
  urgent: boolean;
  folderId?: number;
  draft: boolean;
  archived: boolean;
  trashed: boolean;
  /** The application's own: taken out of the trash for good, but for the user who cancels it. */
  deleted: boolean;
  /** The oldest first; only of a message that was opened. */
  comments: Comment[];
  commentsCount: number;
  lastComment: Comment;
  discussion: Discussion;
  /** The other one of two. */
  receiver?: Account;
  replyOnlyToSender: boolean;
  /** The sender wants to know who has read it. */
  acknowledgementRequired: boolean;
  /** The user has confirmed it. */
  acknowledged: boolean;
  acknowledgedCount: number;
  recipients: Recipient[];
  postedAsGroup: boolean;
  /** With the sender. */
  participantsCount: number;
  /** Of all comments. */
  attachmentsCount: number;
  group?: Group;
}

/** One secure message, with its comments when it was opened. */
export class Message extends recordOf<MessageFields>({
  id: undefined,
  createdAt: undefined,
  topic: undefined,
  unread: false,
  urgent: false,
  folderId: undefined,
  draft: false,
  archived: false,
  trashed: false,
  deleted: false,
  comments: [],
  commentsCount: 0,
  lastComment: new Comment(),
  discussion: new Discussion(),
  receiver: undefined,
  replyOnlyToSender: false,
  acknowledgementRequired: false,
  acknowledged: false,
  acknowledgedCount: 0,
  recipients: [],
  postedAsGroup: false,
  participantsCount: 0,
  attachmentsCount: 0,
  group: undefined,
}) {
  get available() {
    return !this.trashed && !this.archived && !this.deleted;
  }

  /** Its sender can't do without the word of this account: until then it stays where it is. */
  awaitsAcknowledgementOf(account?: Account) {
    return this.acknowledgementRequired && !this.acknowledged && !this.postedByLoggedAccount(account);
  }

  getNumberOfRecipients() {
    return this.participantsCount - 1;
  }

  hasSeveralParticipants() {
    return this.participantsCount > 2;
  }

  isFullyAcknowledged() {
    return this.acknowledgedCount === this.getNumberOfRecipients();
  }

  getInitialSender() {
    return this.comments[0]?.account ?? this.discussion.account;
  }

  postedByLoggedAccount(account?: Account) {
    const sender = this.getInitialSender();
    return !!sender && !!account && Account.areEquals(sender, account);
  }

  getAllAttachments() {
    return this.comments.flatMap(({ attachments }) => attachments);
  }

  addComment(comment: Comment) {
    const comments = [...this.comments, comment];
    return this.merge({
      comments,
      lastComment: comment,
      commentsCount: comments.length,
      attachmentsCount: this.attachmentsCount + comment.attachments.length,
    });
  }

  /** Whom the user has it from, or has written it to. */
  get displayName() {
    const { receiver, discussion, lastComment } = this;
    if (discussion.group && (!receiver || Account.areEquals(receiver, discussion.account))) {
      return discussion.group.acronym ?? '';
    }
    return (receiver ?? lastComment.account)?.displayName() ?? '';
  }

  static parse(json: Json) {
    return new Message({
      id: json.id,
      createdAt: parseTime(pick(json, 'created_at', 'createdAt')),
      topic: pick(json, 'topic', 'subject'),
      unread: !!json.unread,
      urgent: !!json.urgent,
      folderId: pick(json, 'folder_id', 'folderId'),
      draft: !!json.draft,
      archived: !!json.archived && !json.trashed,
      trashed: !!json.trashed,
      comments: parseList(json.comments, Comment.parse),
      commentsCount: json.comments_count ?? json.commentsCount ?? 0,
      lastComment: Comment.parse(pick(json, 'last_comment', 'lastComment') ?? {}),
      discussion: Discussion.parse(json.discussion ?? {}),
      receiver: json.receiver ? Account.parse(json.receiver) : undefined,
      replyOnlyToSender: !!json.reply_only_to_sender,
      acknowledgementRequired: !!pick(json, 'ack_required', 'ackRequired'),
      acknowledged: !!json.acknowledged,
      acknowledgedCount: json.acknowledged_count ?? json.acknowledgedCount ?? 0,
      recipients: parseList(json.recipients, Recipient.parse),
      postedAsGroup: !!pick(json, 'posted_as_group', 'postedAsGroup'),
      participantsCount: pick(json, 'participants_count', 'participantsCount') ?? 0,
      attachmentsCount: pick(json, 'attachments_count', 'attachmentsCount') ?? 0,
      group: json.group ? Group.parse(json.group) : undefined,
    });
  }

  /** In lists, half of a message stands under its discussion. */
  static parseRow(json: Json) {
    return Message.parse({ ...json, ...json.discussion });
  }
}
