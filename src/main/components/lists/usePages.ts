import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { joinPages, latest } from '../../rest/latest';

/** What a page of the service brings. Where it doesn't count its rows, the end is a page without a new one. */
interface Page<Row> {
  rows: Row[];
  total?: number;
}

interface Pages<Row> {
  rows: Row[];
  total?: number;
  /** The last page held, and the search that it belongs to. */
  page: number;
  query: string;
  hasMore: boolean;
  load: 'loading' | 'loaded' | 'failed';
}

/**
 * What a screen holds of a list that the service gives in pages, by a search or without one: `PagedList` draws it. The
 * first page is asked for at once, of the first query if there is one. The key tells rows apart, as in `joinPages`.
 */
export function usePages<Row>(
  fetch: (query: string, page: number) => Promise<Page<Row>>,
  keyOf: (row: Row) => unknown,
  firstQuery = '',
) {
  const [held, setHeld] = useState<Pages<Row>>({ rows: [], page: 0, query: '', hasMore: false, load: 'loading' });
  const [newLoad] = useState(latest);
  const wanted = useRef(firstQuery);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);

  const load = async (query: string, page: number) => {
    const isLatest = newLoad();
    setHeld((known) => ({ ...known, load: 'loading' }));
    try {
      const { rows: found, total } = await fetch(query, page);
      if (!isLatest()) return;
      setHeld((known) => {
        const before = page > 1 ? known.rows : [];
        const rows = joinPages(before, found, keyOf);
        const hasMore = rows.length > before.length && rows.length < (total ?? Number.POSITIVE_INFINITY);
        return { rows, total, page, query, hasMore, load: 'loaded' };
      });
    } catch {
      if (!isLatest()) return;
      // The rows of another search don't answer this one.
      setHeld((known) => ({ ...known, rows: known.query === query ? known.rows : [], load: 'failed' }));
    }
  };

  const search = (query: string) => {
    clearTimeout(pause.current);
    wanted.current = query;
    return load(query, 1);
  };

  const begin = useEffectEvent(() => {
    search(firstQuery);
  });
  useEffect(() => {
    begin();
    return () => clearTimeout(pause.current);
  }, []);

  return {
    ...held,
    /** Asks at once, and calls off what was waiting. */
    search,
    /** For a field: asks when nothing has been typed for so many milliseconds. */
    searchSoon(query: string, milliseconds: number) {
      clearTimeout(pause.current);
      pause.current = setTimeout(() => search(query), milliseconds);
    },
    onReload: () => search(wanted.current),
    /** Goes on with the search whose rows are held, whatever has been typed since. */
    onMore: () => load(held.query, held.page + 1),
  };
}
