import { t } from '../../i18n';
import { watchView } from '../navigation/watchView';
import { hasNetwork } from '../platform/network';
import type { RequestFailure } from './client';
import { signals } from './events';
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

/**
 * What it settles, and how: "invitation 411: yes". Of the changes that settle the same, the last one has to count. Ids that
 * are joined by commas are several things: "message 5,6 mark: read".
 */
export type ChangeKey = `${Subject} ${string}: ${string}`;

function getThings(key: ChangeKey) {
  const [name = ''] = key.split(': ');
  const [ids] = name.match(/\d+(,\d+)+/) ?? [];
  return ids?.split(',').map((id) => name.replace(ids, id)) ?? [name];
}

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
  /** For each change that waits for its turn: what lets it go, and what sends it before as well. */
  waiting: new Map<() => void, (() => void) | undefined>(),
  /**
   * No answer came, and what has become of the change isn't known yet. It is looked up as the first try does, which alone
   * knows how things were before.
   */
  doubts: new Map<ChangeKey, () => Promise<unknown>>(),
});
/** All of it is the user's who is signed in. */
let open = nothing();

/** What the last user has left open doesn't concern the next one, and what still waits is never sent. */
export function forgetChanges() {
  open.waiting.clear();
  open = nothing();
}

/** Whether something that the user has changed hasn't been sent yet. */
export const areChangesWaiting = () => open.waiting.size > 0;

/** The phone may end an application that is put away. All have their turn none the less: what they pass may arrive later. */
export function sendWaitingChanges() {
  for (const sendEarly of open.waiting.values()) sendEarly?.();
}

function waitForTurn(before: Turn[], sendEarly?: () => void) {
  const { waiting } = open;
  return new Promise<void>((resolve) => {
    const go = () => {
      if (waiting.delete(go)) resolve();
    };
    waiting.set(go, sendEarly);
    Promise.all(before.map(({ end }) => end)).then(go);
  });
}

/** What a change fails with that may have been made all the same, or may still be. */
export class InDoubt extends Error {}

/** What a change fails with that wasn't sent, since the user has seen something else than there is now. */
export class Outdated extends Error {
  constructor(readonly text: 'error.outdated' | 'error.arrived' = 'error.outdated') {
    super();
  }
}

/** What a look fails with when somebody else has settled the matter: it is as if the service had refused the change. */
export class SettledByOther extends Error {
  readonly status = 403;
}

/** What the user is told of a change that failed: that text, unless it may have been made, or wasn't sent. */
export function failureText(failure: unknown, text: string) {
  if (failure instanceof Outdated) return t(failure.text);
  return failure instanceof InDoubt ? t('error.noAnswer') : text;
}

/** What stayed as it was. */
const failed = new WeakMap<object, string[]>();
const told = new Map<string, () => void>();

/** What is said of a failure is taken back at the next try: it would lie over its success. */
export function tellUntilNextTry(failure: unknown, takeBack: () => void) {
  for (const thing of failed.get(Object(failure)) ?? []) told.set(thing, takeBack);
}

/** No answer came, or only that something broke. */
export const isUnanswered = (failure: unknown) => ((failure as Partial<RequestFailure>).status ?? 500) >= 500;

/** Says nothing about what was asked for: the session may be about to be renewed, or the service is busy. */
export const isPassing = (failure: unknown) =>
  isUnanswered(failure) || [401, 408, 429].includes((failure as RequestFailure).status);

/**
 * For what is to go, both its removal and the look after it: whether the service knows it no more, whoever took it away,
 * or only as something that is over.
 */
export const isGone = <Thing>(asked: Promise<Thing>, isOver = (_now: Thing) => false) =>
  asked.then(isOver, (failure: Partial<RequestFailure>) => {
    if (failure.status !== 404) throw failure;
    return true;
  });

/** What can stand for the answer to a change that is in doubt, if it was made; that ends the doubt. */
async function findLostAnswer(key: ChangeKey, doubts = open.doubts) {
  try {
    const answer = await doubts.get(key)?.();
    if (answer) doubts.delete(key);
    return answer;
  } catch (failure) {
    if (isPassing(failure)) throw new InDoubt();
    if (failure instanceof SettledByOther) {
      doubts.delete(key);
      throw failure;
    }
    // What the service doesn't show it has to judge by itself.
    return undefined;
  }
}

/**
 * For `prepare`: what has become of other changes to that thing that were in doubt, and have been made after all. The user
 * doesn't know of them.
 */
export async function findMade<Made>(thing: string) {
  const made: unknown[] = [];
  for (const key of open.doubts.keys()) if (getThings(key).includes(thing)) made.push(await findLostAnswer(key));
  return made.filter(Boolean) as Made[];
}

async function make(
  key: ChangeKey,
  send: () => Promise<unknown>,
  look?: () => Promise<unknown>,
  prepare?: () => Promise<unknown>,
) {
  const { doubts } = open;
  const earlier = await findLostAnswer(key, doubts);
  if (earlier) return earlier;
  await prepare?.();
  const isOffline = !hasNetwork();
  try {
    return await send();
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
 *
 * The key names the change: pressed again elsewhere while it is under way, it is the same one, unless the user has wanted
 * something else since. It waits until those before it to the same thing are over: another one that is sent from within
 * would wait for ever. `prepare` reads in its turn what the change is made from, and fails with `Outdated` when that isn't
 * any more what the user has seen.
 */
export function sendChange<Answer, Made>(
  key: ChangeKey,
  send: () => Promise<Answer>,
  look?: () => Promise<Made>,
  prepare?: () => Promise<unknown>,
) {
  const { turns, doubts } = open;
  const things = getThings(key);
  for (const thing of things) {
    told.get(thing)?.();
    told.delete(thing);
  }
  const before = things.flatMap((thing) => turns.get(thing) ?? []);
  const [last] = before;
  type Result = Promise<Answer | Exclude<Made, false | undefined>>;
  if (last?.answer && last.key === key && before.every((turn) => turn === last)) return last.answer as Result;

  let late: Promise<unknown> | undefined;
  const sendNow = () =>
    send().catch((failure) => {
      if (failure instanceof Silence) late = failure.end;
      throw failure;
    });
  let early: Promise<unknown> | undefined;
  const sendEarly = () => {
    if (look) doubts.set(key, look);
    early = sendNow().catch(() => late);
  };
  // With an equal one before it, it would be made twice; what has a `prepare` is made from what the others leave.
  const mayPass = !prepare && before.every((turn) => turn.key !== key);
  const turnCame = before.length ? waitForTurn(before, mayPass ? sendEarly : undefined) : Promise.resolve();
  const answer = turnCame.then(() => early).then(() => make(key, sendNow, look, prepare));
  const isInView = watchView();
  const finish = async () => {
    try {
      await answer;
      // Whatever else was wanted before doesn't matter any more.
      for (const other of doubts.keys()) {
        if (getThings(other).some((thing) => things.includes(thing))) doubts.delete(other);
      }
    } catch (failure) {
      failed.set(Object(failure), things);
    }
    turn.answer = undefined;
    // The next one waits until a late answer has come, or isn't to be expected any more. Where it was pressed all stays in its
    // place below the words of the failure. Elsewhere nobody has seen what it has changed.
    if ((await late) && !isInView()) signals.emit('outdated');
    for (const thing of things) if (turns.get(thing) === turn) turns.delete(thing);
  };
  const turn: Turn = { key, answer, end: finish() };
  for (const thing of things) turns.set(thing, turn);
  return answer as Result;
}
