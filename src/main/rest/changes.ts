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

export type ChangeKey = `${Subject} ${string}`;

interface Change {
  underWay?: Promise<unknown>;
  /**
   * No answer came, and what has become of it isn't known yet. It is looked up as the first try does, which alone knows how
   * things were before.
   */
  look?: () => Promise<unknown>;
}

const changes = new Map<string, Change>();

/** What the last user has left open doesn't concern the next one. */
export const forgetChanges = () => changes.clear();

/** What a change fails with that may have been made all the same, or may still be. */
class InDoubt extends Error {}

/** What a change fails with that wasn't sent, since the user has seen something else than there is now. */
export class Outdated extends Error {}

/** What the user is told of a change that failed: that text, unless it may have been made, or wasn't sent. */
export function failureText(failure: unknown, text: string) {
  if (failure instanceof Outdated) return t('error.outdated');
  return failure instanceof InDoubt ? t('error.noAnswer') : text;
}

/** What is done to which thing: its next try may have other words. */
const getAim = (key: ChangeKey) => key.split(' ', 3).join(' ');

/** The aim of what has failed. */
const failed = new WeakMap<object, string>();
const told = new Map<string, () => void>();

/** What is said of a failure is taken back at the next try: it would lie over its success. */
export function tellUntilNextTry(failure: unknown, takeBack: () => void) {
  const aim = failed.get(Object(failure));
  if (aim) told.set(aim, takeBack);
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

async function lookUp({ look }: Change) {
  try {
    return await look?.();
  } catch (failure) {
    if (isUnanswered(failure)) throw new InDoubt();
    // What the service doesn't show it has to judge by itself.
    return undefined;
  }
}

/**
 * What can stand for the answer to a change that is in doubt, if it was made; that ends the doubt. Asked before the contrary
 * is sent: the user doesn't know yet what there is to be undone.
 */
export async function findLostAnswer(key: ChangeKey) {
  const change = changes.get(key);
  const answer = change && (await lookUp(change));
  if (answer) change.look = undefined;
  return answer;
}

async function make(
  change: Change,
  send: () => Promise<unknown>,
  look?: () => Promise<unknown>,
  isAsSeen?: () => Promise<boolean>,
) {
  const earlier = await lookUp(change);
  if (earlier) return earlier;
  if (isAsSeen && !(await isAsSeen())) throw new Outdated();
  const isOffline = !hasNetwork();
  try {
    return await send();
  } catch (failure) {
    // A refusal is an answer, and without a network nothing was sent: there is nothing to look for.
    if (!isUnanswered(failure)) change.look = undefined;
    else if (!(isOffline && isLost(failure))) change.look ??= look;
    const made = await lookUp(change);
    if (made) return made;
    const isUnknown = !look && !isOffline && isLost(failure);
    throw isUnknown || failure instanceof Silence ? new InDoubt() : failure;
  }
}

/**
 * Sends a change, and fails only when it wasn't made, as far as anybody can know. When no answer comes, that is looked up
 * at once, before the user is told anything, and again before the next try. `look` gives what can stand for the answer, or
 * nothing when the change wasn't made; where nothing can be looked up, it stays in doubt and the next try sends it again.
 * The key names the change: pressed again elsewhere while it is under way, it is the same one. What others may have changed
 * meanwhile is looked at before it is answered: unless it `isAsSeen`, nothing is sent.
 */
export function sendChange<Answer, Made>(
  key: ChangeKey,
  send: () => Promise<Answer>,
  look?: () => Promise<Made>,
  isAsSeen?: () => Promise<boolean>,
) {
  const aim = getAim(key);
  told.get(aim)?.();
  told.delete(aim);
  const change = changes.get(key) ?? {};
  changes.set(key, change);
  change.underWay ??= make(change, send, look, isAsSeen)
    .then(
      (answer) => {
        change.look = undefined;
        return answer;
      },
      (failure) => {
        failed.set(Object(failure), aim);
        throw failure;
      },
    )
    .finally(() => {
      change.underWay = undefined;
      if (!change.look && changes.get(key) === change) changes.delete(key);
    });
  return change.underWay as Promise<Answer | Exclude<Made, false | undefined>>;
}
