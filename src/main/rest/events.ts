type Listener = () => void;

/** Signals that any answer of the service can raise; they carry no payload. */
type SignalName =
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
  emit(name: SignalName) {
    for (const listener of [...(listeners.get(name) ?? [])]) listener();
  },
};
