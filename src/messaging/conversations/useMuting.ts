import { useNow } from '../../main/components/dates/clock';
import type { Conversation } from './conversation';

/** Whether and until when the conversation is muted, as it is this minute: that ends by itself. */
export function useMuting(conversation: Conversation) {
  // Remembered by their record, what reads the clock would stay as it was.
  'use no memo';
  useNow();
  const { notificationsOn, mutedText } = conversation;
  return { notificationsOn, mutedText };
}
