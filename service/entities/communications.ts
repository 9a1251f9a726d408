import type { Attachment } from './files';
import type { DistributionList, Group, ShortGroup } from './groups';
import type { Person } from './people';

export interface Recipient {
  type: 'account' | 'group' | 'list';
  recipient: Person | Group | DistributionList;
}

export interface Comment {
  id: number;
  created_at: string;
  /** HTML, except in a draft, which comes back exactly as saved. */
  text: string;
  account: Person;
  attachments: Attachment[];
  rich_text: boolean;
}

/** The client lays it over the row that it stands in, so nothing here may blank a key of the row. */
export interface Discussion {
  id: number;
  draft: boolean;
  urgent: boolean;
  subject: string;
  commentsCount: number;
  postedAsGroup: boolean;
  lastCommentAt: string;
  participantsCount: number;
  attachmentsCount: number;
  ackRequired: boolean;
  acknowledged: boolean;
  acknowledgedCount: number;
  /** The author. */
  account: Person;
  group: ShortGroup | null;
}

/** A message in a list. */
export interface MessageRow {
  archived: boolean;
  trashed: boolean;
  unread: boolean;
  folderId: number | null;
  createdAt: string;
  /** The other person when exactly two are involved. */
  receiver: Person | null;
  recipients: Recipient[];
  lastComment: Comment;
  discussion: Discussion;
}

/** One message, opened. */
export interface SecureMessage {
  id: number;
  created_at: string;
  topic: string;
  unread: boolean;
  urgent: boolean;
  folder_id: number | null;
  draft: boolean;
  archived: boolean;
  trashed: boolean;
  /** Oldest first; the first one is the message's own text. */
  comments: Comment[];
  comments_count: number;
  last_comment: Comment;
  discussion: Discussion;
  receiver: Person | null;
  recipients: Recipient[];
  reply_only_to_sender: boolean;
  ack_required: boolean;
  acknowledged: boolean;
  /** Without the author. */
  acknowledged_count: number;
  posted_as_group: boolean;
  group: ShortGroup | null;
  /** The different people reached and the author. */
  participants_count: number;
  attachments_count: number;
}

/** Two levels deep. */
export interface MessageFolder {
  id: number;
  name: string;
  displaySequence: number;
  discussionCount: number;
  parentFolderId: number | null;
  folderChildren: MessageFolder[];
  accountId: number;
}
