import type { Store } from '../store';

/** How the next requests to a path misbehave. */
export interface Fault {
  method?: string;
  /** Without the leading slash; `*` stands for one segment. */
  path: string;
  status?: number;
  error?: string;
  /** In milliseconds; the end of the faults ends it too. */
  delay?: number;
  /** The connection ends before anything is done, or after everything but the answer. */
  lose?: 'request' | 'answer';
  /** Status, headers and half of the body go out. Then the connection ends, or nothing more comes. */
  half?: 'ends' | 'stands still';
  /** How many requests it still serves. */
  times: number;
}

export function takeFault(store: Store, method: string, path: string): Fault | undefined {
  const segments = path.split('/');
  const fault = store.faults.find((candidate) => {
    const pattern = candidate.path.split('/');
    return (
      (candidate.method ?? method) === method &&
      pattern.length === segments.length &&
      pattern.every((segment, index) => segment === '*' || segment === segments[index])
    );
  });
  if (fault) {
    fault.times -= 1;
    if (fault.times === 0) store.faults.splice(store.faults.indexOf(fault), 1);
  }
  return fault;
}

export const wait = (store: Store, delay: number) =>
  new Promise<void>((resolve) => {
    const end = () => {
      clearTimeout(timer);
      store.delays.delete(end);
      resolve();
    };
    const timer = setTimeout(end, delay);
    store.delays.add(end);
  });

export function endFaults(store: Store): void {
  store.faults.length = 0;
  for (const end of store.delays) end();
}
