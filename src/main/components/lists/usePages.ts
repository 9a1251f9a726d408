import { useEffect, useRef, useState } from 'react';
import { type Occasion, useUpToDate } from '../../navigation/useUpToDate';
import { fetchPages, joinPages, latest } from '../../rest/latest';

/** What a page of the service brings. Where it doesn't count its rows, the end is a page without a new one. */
interface Page<Row> {
  rows: Row[];
  total?: number;
}

interface Pages<Row> {
  rows: Row[];
  total?: number;
  /** The last page held, and the search and the filter that it belongs to. */
  page: number;
  query: string;
  filter: string;
  hasMore: boolean;
  load: 'loading' | 'loaded' | 'failed';
}

interface Options {
  /** Searched for at first. */
  firstQuery?: string;
  /** Names what else the rows are chosen by. */
  filter?: string;
}

/**
 * What a screen holds of a list that the service gives in pages, by a search or without one, and keeps up to date:
 * `PagedList` draws it. A quiet load, which nobody has asked for, leaves everything as it is when it fails. The key tells
 * rows apart, as in `joinPages`.
 */
export function usePages<Row>(
  fetch: (query: string, page: number, isQuiet: boolean) => Promise<Page<Row>>,
  keyOf: (row: Row) => unknown,
  { firstQuery = '', filter = '' }: Options = {},
) {
  const none: Pages<Row> = { rows: [], page: 0, query: '', filter, hasMore: false, load: 'loading' };
  const [known, setKnown] = useState(none);
  // The rows of another filter don't answer this one.
  const ofFilter = (pages: Pages<Row>) => (pages.filter === filter ? pages : none);
  const held = ofFilter(known);
  const [newLoad] = useState(latest);
  const wanted = useRef(firstQuery);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);

  const load = async (query: string, first: number, last = first, isQuiet = false) => {
    const isLatest = newLoad();
    if (!isQuiet) setKnown((before) => ({ ...ofFilter(before), load: 'loading' }));
    try {
      const pages = await fetchPages(first, last, (page) => fetch(query, page, isQuiet));
      if (!isLatest()) return;
      setKnown((before) => {
        let rows = first > 1 ? before.rows : [];
        let hasMore = false;
        for (const page of pages) {
          const joined = joinPages(rows, page.rows, keyOf);
          hasMore = joined.length > rows.length && joined.length < (page.total ?? Number.POSITIVE_INFINITY);
          rows = joined;
        }
        const { total } = pages.at(-1) ?? {};
        return { rows, total, page: last, query, filter, hasMore, load: 'loaded' };
      });
    } catch {
      if (!isLatest() || isQuiet) return;
      // Nor do those of another search.
      setKnown((before) => ({ ...before, rows: before.query === query ? before.rows : [], load: 'failed' }));
    }
  };

  const search = (query: string) => {
    clearTimeout(pause.current);
    wanted.current = query;
    return load(query, 1);
  };

  const keepUp = (occasion: Occasion) => {
    if (occasion === 'opened') return search(wanted.current);
    if (held.load === 'loading') return;
    return load(wanted.current, 1, wanted.current === held.query ? Math.max(held.page, 1) : 1, true);
  };
  useUpToDate(keepUp, filter);
  useEffect(() => () => clearTimeout(pause.current), []);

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
