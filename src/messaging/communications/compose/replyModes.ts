import type { Account } from '../../../models/account';
import type { Message } from '../message';

/** What each answer is called, and its pictogram. */
export const replyModes = {
  replyOne: { label: 'replyCommunication', icon: 'reply_sender' },
  replyToSender: { label: 'replyToSender', icon: 'reply_sender' },
  replyAll: { label: 'replyAll', icon: 'reply_all' },
  forward: { label: 'forwardCommunication', icon: 'forward' },
} as const;

export type ReplyMode = keyof typeof replyModes;

/** The answers that a message allows the user, in the order in which they are offered. */
export function replyModesOf(message: Message, account?: Account): ReplyMode[] {
  const hasSeveral = message.hasSeveralParticipants();
  const isOwn = message.postedByLoggedAccount(account);
  const reachesAll = isOwn || !message.replyOnlyToSender;
  return [
    ...(!hasSeveral && reachesAll ? (['replyOne'] as const) : []),
    ...(!isOwn && (hasSeveral || !reachesAll) ? (['replyToSender'] as const) : []),
    ...(hasSeveral && reachesAll ? (['replyAll'] as const) : []),
    'forward',
  ];
}
