type Listener = (token?: string) => void;

/**
 * Signals that any answer of the service can raise. Those about the terms carry the token of the request: an answer may
 * come after its session has ended, and must not disturb the next one.
 */
type SignalName =
  /** There is an answer, whatever it says and however late it comes. */
  | 'answered'
  /** There are new terms of use, and no reminder is running. */
  | 'agreement_not_accepted'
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
