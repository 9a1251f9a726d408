/**
 * Tells late answers apart where a load can be started again (another day, page, search or account):
 * `const isLatest = newLoad(); const answer = await …; if (!isLatest()) return;` with one `const newLoad = latest()`.
 */
export function latest() {
  let current = 0;
  return () => {
    const mine = ++current;
    return () => mine === current;
  };
}

/**
 * The same for loads that each bring all that is shown: every one counts, until one that began later has. Whoever asks
 * makes it count, so ask only for what is shown then.
 */
export function newest() {
  let begun = 0;
  let shown = 0;
  return () => {
    const mine = ++begun;
    return () => {
      if (mine < shown) return false;
      shown = mine;
      return true;
    };
  };
}

const underWay = new Map<string, Promise<unknown>>();

/** Equal requests that are under way at the same time are one request. The key names all that its answer depends on. */
export function shared<T>(key: string, load: () => Promise<T>): Promise<T> {
  const running = underWay.get(key);
  if (running) return running as Promise<T>;
  const started = load().finally(() => underWay.delete(key));
  underWay.set(key, started);
  return started;
}

const due = new Map<string, Promise<unknown>>();

/** The same for news, which the answer to a request under way may lack: whoever asks meanwhile gets the next one. */
export function sharedNews<T>(key: string, load: () => Promise<T>): Promise<T> {
  const loadNext = async () => {
    await underWay.get(key)?.catch(() => {});
    due.delete(key);
    return shared(key, load);
  };
  const next = (due.get(key) as Promise<T> | undefined) ?? loadNext();
  due.set(key, next);
  return next;
}

/** The pages from one to another, all at once. */
export const fetchPages = <Page>(from: number, to: number, fetch: (page: number) => Promise<Page>) =>
  Promise.all(Array.from({ length: to - from + 1 }, (_, index) => fetch(from + index)));

/**
 * A page joined to the rows held: rows held already are replaced in their place, new ones follow. The key tells rows
 * apart: their id, or with it their kind where people and groups stand in one list.
 */
export function joinPages<Row>(held: readonly Row[], page: readonly Row[], keyOf: (row: Row) => unknown): Row[] {
  const rows = new Map(held.map((row) => [keyOf(row), row]));
  for (const row of page) rows.set(keyOf(row), row);
  return [...rows.values()];
}
