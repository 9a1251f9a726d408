import { stacksAnimate } from '../platform/system';

let movements = 0;
let lastMovement = Number.NEGATIVE_INFINITY;
const waiting = new Set<() => void>();

function runWaiting() {
  for (const action of waiting) {
    if (movements > 0) return;
    waiting.delete(action);
    action();
  }
}

/** Says that something is moving on the screen, until the function that it gives back is called. */
export function startMovement() {
  let moving = true;
  movements++;
  return () => {
    if (!moving) return;
    moving = false;
    movements--;
    lastMovement = performance.now();
    runWaiting();
  };
}

/** When the last movement ended: now, while something moves. */
export const restingSince = () => (movements > 0 ? performance.now() : lastMovement);

/**
 * Runs the action when the screens and overlays that are moving have come to rest, so that its work can't make them
 * stutter. Gives back a function that calls it off.
 */
export function afterTransition(action: () => void) {
  const entry = () => action();
  waiting.add(entry);
  // What the same tap has set in motion has said so by then.
  setTimeout(runWaiting);
  return () => {
    waiting.delete(entry);
  };
}

const LONGEST_TRANSITION = 1000;
/** The screen on top of each stack, by the stack's key. */
const tops = new Map<string, string | undefined>();
let endTransition = () => {};

function beginTransition() {
  endTransition();
  endTransition = startMovement();
  setTimeout(endTransition, LONGEST_TRANSITION);
}

/** What a native stack reports, so that its transitions count as movements. */
export const stackListeners = {
  state({ data: { state } }: { data: { state?: { key: string; routes: { key: string }[] } } }) {
    if (!state) return;
    const top = state.routes.at(-1)?.key;
    const changed = tops.has(state.key) && tops.get(state.key) !== top;
    tops.set(state.key, top);
    if (!changed) return;
    beginTransition();
    if (!stacksAnimate) endTransition();
  },
  transitionEnd: () => endTransition(),
};
