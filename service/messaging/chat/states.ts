/*
 * Changes what one member has set for a conversation: its state and its muting. Each change is
 * written to that member's facts and then sent on their global channel, so that all their clients
 * follow while the other members notice nothing. Whether a change is allowed is for the caller to
 * decide; changeState itself refuses no state.
 */
import { notFound } from '../../frame/failure';
import { sendBadges } from '../../notifications/badges';
import type { Store } from '../../store';
import { type ConversationFacts, globalChannel, type MemberFacts, memberOf } from './facts';

/** How long a deletion can be undone. */
const deletedFor = 600_000;

/** Puts a conversation into the archive, the trash or back, for this member alone. */
export function changeState(
  store: Store,
  conversation: ConversationFacts,
  accountId: number,
  state: MemberFacts['state'],
): void {
  const member = memberOf(conversation, accountId);
  // Kept before it is overwritten, because the event names both the old and the new state.
  const { state: previousState } = member;
  member.state = state;
  // The time from which checkRecoverable counts. It stays after a recovery, but is looked at only
  // while the state is 'deleted'.
  if (state === 'deleted') member.deletedAt = store.clock.now();
  const payload = { conversationId: conversation.id, previousState, state };
  store.channels.send(globalChannel(accountId), 'list_state', payload);
  sendBadges(store, accountId);
}

/** Refuses what was deleted too long ago. */
export function checkRecoverable(store: Store, { state, deletedAt = 0 }: MemberFacts): void {
  // After exactly 600,000 ms, ten minutes, recovering still works; one millisecond later it
  // doesn't. Conversations in any other state pass.
  if (state === 'deleted' && store.clock.now() - deletedAt > deletedFor) throw notFound();
}

export function changeMuting(
  store: Store,
  conversation: ConversationFacts,
  accountId: number,
  muting: Pick<MemberFacts, 'mutedForever' | 'mutedUntil'>,
): void {
  const mutedUntil = muting.mutedUntil ? new Date(muting.mutedUntil).toISOString() : null;
  // Both muting fields are replaced together, so a timed mute ends an endless one and the other
  // way round.
  Object.assign(memberOf(conversation, accountId), muting);
  store.channels.send(globalChannel(accountId), 'list_muted_status', {
    conversationId: conversation.id,
    mutedForever: muting.mutedForever,
    mutedUntil,
  });
}
