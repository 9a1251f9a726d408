import { t } from '../../i18n';
import { hasNetwork } from '../platform/network';
import type { RequestFailure } from './client';
import { isLost, Silence } from './send';

/** What is changed. A meeting and a trade can have the same id. */
type Subject =
  | 'absence'
  | 'account'
  | 'assignable tasks'
  | 'conversation'
  | 'invitation'
  | 'meeting'
  | 'message'
  | 'notification'
  | 'ownership transfer'
  | 'preference'
  | 'recording'
  | 'shift'
  | 'ticket'
  | 'trade';

/** What it settles, and how: "invitation 411: yes". Of the changes that settle the same, the last one has to count. */
export type ChangeKey = `${Subject} ${string}: ${string}`;

const getThing = (key: ChangeKey) => key.split(': ', 1).join();

/** The last change to a thing. */
interface Turn {
  key: ChangeKey;
  /** Absent once the user has been told. */
  answer?: Promise<unknown>;
  /** The next one isn't sent before: this one would undo it. */
  end: Promise<unknown>;
}

const nothing = () => ({
  turns: new Map<string, Turn>(),
  /**
   * No answer came, and what has become of the change isn't known yet. It is looked up as the first try does, which alone
   * knows how things were before.
   */
  doubts: new Map<ChangeKey, () => Promise<unknown>>(),
});
let open = nothing();

/** What the last user has left open doesn't concern the next one. */
export function forgetChanges() {
  open = nothing();
}

/** What a change fails with that may have been made all the same, or may still be. */
class InDoubt extends Error {}

/** What a change fails with that wasn't sent, since the user has seen something else than there is now. */
export class Outdated extends Error {}

/** What the user is told of a change that failed: that text, unless it may have been made, or wasn't sent. */
export function failureText(failure: unknown, text: string) {
  if (failure instanceof Outdated) return t('error.outdated');
  return failure instanceof InDoubt ? t('error.noAnswer') : text;
}

/** What stayed as it was. */
const failed = new WeakMap<object, string>();
const told = new Map<string, () => void>();

/** What is said of a failure is taken back at the next try: it would lie over its success. */
export function tellUntilNextTry(failure: unknown, takeBack: () => void) {
  const thing = failed.get(Object(failure));
  if (thing) told.set(thing, takeBack);
}

/** No answer came, or only that something broke. */
export const isUnanswered = (failure: unknown) => ((failure as Partial<RequestFailure>).status ?? 500) >= 500;

/**
 * For what is to go, both its removal and the look after it: whether the service knows it no more, whoever took it away,
 * or only as something that is over.
 */
export const isGone = <Thing>(asked: Promise<Thing>, isOver = (_now: Thing) => false) =>
  asked.then(isOver, (failure: Partial<RequestFailure>) => {
    if (failure.status !== 404) throw failure;
    return true;
  });

/**
 * What can stand for the answer to a change that is in doubt, if it was made; that ends the doubt. Asked before the contrary
 * is sent: the user doesn't know yet what there is to be undone.
 */
export async function findLostAnswer(key: ChangeKey, doubts = open.doubts) {
  try {
    const answer = await doubts.get(key)?.();
    if (answer) doubts.delete(key);
    return answer;
  } catch (failure) {
    if (isUnanswered(failure)) throw new InDoubt();
    // What the service doesn't show it has to judge by itself.
    return undefined;
  }
}

async function make(
  key: ChangeKey,
  send: () => Promise<unknown>,
  look?: () => Promise<unknown>,
  isAsSeen?: () => Promise<boolean>,
) {
  const { doubts } = open;
  const earlier = await findLostAnswer(key, doubts);
  if (earlier) return earlier;
  if (isAsSeen && !(await isAsSeen())) throw new Outdated();
  const isOffline = !hasNetwork();
  try {
    const answer = await send();
    doubts.delete(key);
    return answer;
  } catch (failure) {
    // A refusal is an answer, and without a network nothing was sent: there is nothing to look for.
    if (!isUnanswered(failure)) doubts.delete(key);
    else if (look && !doubts.has(key) && !(isOffline && isLost(failure))) doubts.set(key, look);
    const made = await findLostAnswer(key, doubts);
    if (made) return made;
    const isUnknown = !look && !isOffline && isLost(failure);
    throw isUnknown || failure instanceof Silence ? new InDoubt() : failure;
  }
}

/**
 * Sends a change, and fails only when it wasn't made, as far as anybody can know. When no answer comes, that is looked up
 * at once, before the user is told anything, and again before the next try. `look` gives what can stand for the answer, or
 * nothing when the change wasn't made; where nothing can be looked up, it stays in doubt and the next try sends it again.
 * The key names the change: pressed again elsewhere while it is under way, it is the same one, unless the user has wanted
 * something else since. What others may have changed meanwhile is looked at before it is answered: unless it `isAsSeen`,
 * nothing is sent.
 */
export function sendChange<Answer, Made>(
  key: ChangeKey,
  send: () => Promise<Answer>,
  look?: () => Promise<Made>,
  isAsSeen?: () => Promise<boolean>,
) {
  const { turns } = open;
  const thing = getThing(key);
  told.get(thing)?.();
  told.delete(thing);
  const before = turns.get(thing);
  type Result = Promise<Answer | Exclude<Made, false | undefined>>;
  if (before?.key === key && before.answer) return before.answer as Result;

  let late: Promise<unknown> | undefined;
  const sendNow = () =>
    send().catch((failure) => {
      if (failure instanceof Silence) late = failure.end;
      throw failure;
    });
  const answer = Promise.resolve(before?.end).then(() => make(key, sendNow, look, isAsSeen));
  const end = answer.then(
    () => {
      turn.answer = undefined;
    },
    (failure) => {
      turn.answer = undefined;
      failed.set(Object(failure), thing);
      return late;
    },
  );
  const turn: Turn = { key, answer, end };
  turns.set(thing, turn);
  end.then(() => turns.get(thing) === turn && turns.delete(thing));
  return answer as Result;
}
