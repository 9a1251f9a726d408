/*
 * Decides whether one member gets a push for a message, and words it. Members who are listening on
 * the conversation's channel are passed over first, then normal messages that are muted or held
 * back by the member's settings. What remains is sent with the sound the recipient has chosen for
 * normal or special messages.
 */
import { fullName } from '../../contacts/people';
import { sendPush } from '../../notifications/push';
import type { Store } from '../../store';
import { type ConversationFacts, conversationChannel, type MessageFacts, memberOf } from './facts';

/** Tells a member who doesn't have the conversation in front of them. Muting and settings hold back only what can wait. */
export function pushMessage(
  store: Store,
  conversation: ConversationFacts,
  message: MessageFacts,
  accountId: number,
): void {
  if (store.channels.hears(accountId, conversationChannel(conversation.id))) return;
  const account = store.account(accountId);
  const { mutedForever, mutedUntil } = memberOf(conversation, accountId);
  const settings = account.messagingSettings.messaging;
  const isSpecial = message.type === 'urgent' || message.mentions.some((mention) => mention.accountId === accountId);
  // A timed mute runs out by itself, as it is compared with the clock; null counts as 0, which is
  // long past.
  const isMuted = mutedForever || (mutedUntil ?? 0) > store.clock.now();
  if (!isSpecial && (isMuted || settings.mode === 'mobile_urgent_and_mention')) return;

  const author = fullName(store.account(message.authorId));
  const french = account.language === 'fr_CA';
  const file = french ? 'Un fichier' : 'A file';
  const sound = isSpecial ? settings.specialSoundName : settings.normalSoundName;
  // The text "Hello" stays as it is in a private conversation and gets the author's name in front
  // in any other. Without text, the words for a file take its place.
  sendPush(store, accountId, {
    notification_id: message.id,
    title: conversation.name ?? author,
    body: conversation.private ? message.text || file : `${author}: ${message.text || file}`,
    is_chat_notification: true,
    target_id: conversation.id,
    channel: sound.replace('.mp3', ''),
    sound,
    priority: 'high',
  });
}
