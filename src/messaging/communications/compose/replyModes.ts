import type { Account } from '../../../models/account';
import type { Message } from '../message';

export type ReplyMode = 'replyOne' | 'replyToSender' | 'replyAll' | 'forward';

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
