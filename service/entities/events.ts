import type { ChatMessage, Conversation, ConversationState, Member, ReadStatus } from './chat';
import type { Badges } from './notifications';
import type { LicenseValidation, Person, Presence } from './people';

type Named = { accountId: number } & Pick<Person, 'firstName' | 'lastName' | 'profilePictureUrl'>;

/** Here `accountId` is the author, where a conversation's is the viewer. */
type NewMessage = Named &
  Pick<ChatMessage, 'conversationId' | 'messageType' | 'messageText' | 'messageMentions' | 'attachments' | 'createdAt'>;

/** What the sockets carry: the payload of each event under its name. Accounts in them are persons. */
export interface SocketEvents {
  badges: Badges;
  push: { custom_notification: string };
  add_message: { discussion_id: number };
  add_comment: { discussion_id: number };
  status_update: { accountId: number; status: Presence };
  /** `date` is the moment of the validation when it succeeded, else that of the request. */
  'license-state': { state: LicenseValidation['state']; date: string };

  /** Without unread counts, which the client keeps by itself: a 0 would mark the row as read. */
  list_new: NewMessage & Pick<Conversation, 'lastMessageId' | 'isLastMessageAttachment'>;
  list_read: { conversationId: number; readStatus: ReadStatus };
  list_muted_status: Pick<Conversation, 'conversationId' | 'mutedForever' | 'mutedUntil'>;
  list_state: {
    conversationId: number;
    previousState: ConversationState | 'deleted';
    state: ConversationState | 'deleted';
  };
  list_update_member_list: { conversationId: number; accountCount: number; listAccounts: Member[] };
  list_left: { conversationId: number };
  list_export_completed: { conversationId: number; isNewConversation: boolean };

  mess_new: NewMessage & Pick<ChatMessage, 'messageId' | 'handshake'>;
  mess_read: { conversationId: number; readStatus: ReadStatus };
  mess_update_member_list: { conversationId: number; addedAccounts: Person[]; removedAccounts: Person[] };
  mess_admin: Named & { admin: boolean };
  mess_typing: Named & { active: boolean };
}
