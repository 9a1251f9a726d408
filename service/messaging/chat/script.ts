import type { Store } from '../../store';
import { type ConversationFacts, lastMessage } from './facts';
import { markAsRead, postMessage, setTyping } from './messages';

const alma = 1;
const answers = [
  'Thanks, I will have a look right away.',
  'On my way up.',
  'Could you add that to the handover?',
  'Yes, ten minutes.',
];

/** Somebody in the hospital answers: who writes to Alma Rivard sees her type, and then what she says. */
export function answerAsAlma(store: Store, conversation: ConversationFacts, authorId: number): void {
  if (!conversation.private || !conversation.members.has(alma) || authorId === alma) return;
  const { id } = lastMessage(conversation);
  store.clock.after(1000, () => {
    markAsRead(store, conversation, alma);
    setTyping(store, conversation, alma, true);
  });
  store.clock.after(3000, () => postMessage(store, conversation, alma, { text: answers[id % answers.length] }));
}
