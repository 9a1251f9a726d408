export interface Badges {
  /** Conversations with unread messages, and unread secure messages. */
  messaging: { chat: { total: number }; communication: { total: number } };
}

/** The content of a push message's one field, which is a JSON text. */
export interface PushNotification {
  /** A later message with the same id replaces the earlier one. */
  notification_id: number;
  title: string;
  body: string;
  is_chat_notification?: boolean;
  is_com_notification?: boolean;
  is_ot_notification?: boolean;
  /** The conversation, secure message or meeting that it is about. */
  target_id?: number;
  /** One for each sound, since a channel keeps the sound it was made with. */
  channel: string;
  sound: string;
  priority: 'high' | 'default' | 'low' | 'min' | 'none';
}
