import { withoutAccents } from '../../../i18n/accents';
import type { Account } from '../../../models/account';
import type { MessageMention } from '../../conversations/conversationMessage';

/** What stands in the field of a thread. */
export interface Written {
  text: string;
  /** In their order in the text. */
  mentions: MessageMention[];
  /** Where the next letter goes. */
  caret: number;
}

export const nothingWritten: Written = { text: '', mentions: [], caret: 0 };

function sameStart(one: string, other: string) {
  let length = 0;
  while (length < one.length && one[length] === other[length]) length++;
  return length;
}

/** Phones tell the new text first and the caret afterwards: what stood behind it still does. */
function caretAfter({ text: before, caret }: Written, text: string) {
  const moved = caret + text.length - before.length;
  return before.slice(caret) === text.slice(Math.max(moved, 0)) ? Math.max(moved, 0) : caret;
}

/**
 * The text has become another. The caret tells where, also between two equal names: mentions before that place stay, those
 * behind it move, and what was touched is a mention no more.
 */
export function write(before: Written, text: string, caret = caretAfter(before, text)): Written {
  const growth = text.length - before.text.length;
  const end = caret - growth;
  const start = Math.min(sameStart(before.text, text), end, caret);
  const mentions = before.mentions
    .filter(({ firstIndex, lastIndex }) => lastIndex <= start || firstIndex >= end)
    .map((mention) => (mention.lastIndex <= start ? mention : moved(mention, growth)))
    .filter((mention) => text.slice(mention.firstIndex, mention.lastIndex) === mention.text);
  return { text, mentions, caret };
}

/** A message doesn't begin with blanks. The caret stays at its letter. */
export function trimStart(before: Written): Written {
  const text = before.text.trimStart();
  const caret = Math.max(before.caret + text.length - before.text.length, 0);
  return { ...write(before, text, 0), caret };
}

const moved = (mention: MessageMention, by: number) => ({
  ...mention,
  firstIndex: mention.firstIndex + by,
  lastIndex: mention.lastIndex + by,
});

const simplified = (text: string) => withoutAccents(text).toLowerCase();

/** Who is shown as "Ann M. Lee" is mostly called "Ann Lee". */
const isCalled = (account: Account, wanted: string) =>
  [account.displayName(), [account.firstName, account.lastName].join(' ')].some((name) =>
    simplified(name).includes(wanted),
  );

/** Those who aren't mentioned yet and whose name holds the word. */
export function mentionCandidates(members: Account[], word: string, mentioned: { accountId?: number }[]) {
  const ids = new Set(mentioned.map(({ accountId }) => accountId));
  const wanted = simplified(word);
  return members.filter((member) => !ids.has(member.id) && isCalled(member, wanted));
}

/** The name that is being typed: from an "@" at the start of a word to the caret, blanks included while they fit somebody. */
export function findMentionQuery({ text, mentions, caret }: Written, members: Account[]) {
  const typed = text.slice(0, caret);
  const start = typed.lastIndexOf('@');
  const word = typed.slice(start + 1);
  const beginsWord = start === 0 || /[ \n]/.test(typed.charAt(start - 1));
  if (start < 0 || !beginsWord || /^ |\n/.test(word)) return undefined;
  if (mentions.some(({ firstIndex }) => firstIndex === start)) return undefined;
  if (word.includes(' ') && mentionCandidates(members, word, mentions).length === 0) return undefined;
  return { start, word };
}

/** Puts somebody in the place of what was typed of their name. */
export function mention(before: Written, start: number, account: Account): Written {
  const name = `@${account.displayName()}`;
  const caret = start + name.length;
  const text = before.text.slice(0, start) + name + before.text.slice(before.caret);
  const others = write(before, text, caret).mentions;
  const added = { accountId: account.id ?? 0, firstIndex: start, lastIndex: caret, text: name };
  return { text, caret, mentions: [...others, added].sort((a, b) => a.firstIndex - b.firstIndex) };
}

/** The text in pieces; those of a mention name it. */
export function piecesOf({ text, mentions }: Written) {
  const pieces: { text: string; isMention: boolean }[] = [];
  let end = 0;
  for (const { firstIndex, lastIndex } of mentions) {
    pieces.push({ text: text.slice(end, firstIndex), isMention: false });
    pieces.push({ text: text.slice(firstIndex, lastIndex), isMention: true });
    end = lastIndex;
  }
  return [...pieces, { text: text.slice(end), isMention: false }].filter((piece) => piece.text !== '');
}
