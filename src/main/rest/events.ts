type Listener = (token?: string) => void;

/**
 * What concerns everybody, whoever notices it. Signals about the terms carry the token of the request: an answer may come
 * after its session has ended, and must not disturb the next one.
 */
type SignalName =
  /** There is an answer, whatever it says and however late it comes. */
  | 'answered'
  /** A request got no answer. */
  | 'lost'
  /**
   * What is on the screen may have changed without a word: the application was in the background or without a network, the
   * account has moved to another time zone, a push message tells of something new, what is shown couldn't be deleted, the
   * answer to a change came late, or the session had to be renewed.
   */
  | 'outdated'
  /** There are new terms of use, and no reminder is running. */
  | 'agreement_not_accepted'
  /** They have been accepted: an answer to what was asked before doesn't know it. */
  | 'agreement_accepted'
  /** A request was refused because the terms of use aren't accepted. */
  | 'user_invalid';

const listeners = new Map<SignalName, Set<Listener>>();

export const signals = {
  /** Gives the removal of the listener. */
  on(name: SignalName, listener: Listener) {
    const set = listeners.get(name) ?? new Set();
    listeners.set(name, set.add(listener));
    return () => {
      set.delete(listener);
    };
  },
  emit(name: SignalName, token?: string) {
    for (const listener of [...(listeners.get(name) ?? [])]) listener(token);
  },
};
