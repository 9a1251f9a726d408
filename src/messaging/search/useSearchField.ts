import { useRef, useState } from 'react';
import type { usePages } from '../../main/components/lists/usePages';

type Search = Pick<ReturnType<typeof usePages>, 'search' | 'searchSoon'>;

interface Options {
  /** Stands in the field at first, and is searched for by then. */
  first?: string;
  /** Fewer characters than these search for nothing. */
  shortest?: number;
}

/** The text of a search field. The search follows it after a pause, and at once when the field is emptied. */
export function useSearchField({ search, searchSoon }: Search, { first = '', shortest = 1 }: Options = {}) {
  const [text, setText] = useState(first);
  const wanted = useRef(first);
  const type = (typed: string) => {
    setText(typed);
    const query = typed.length < shortest ? '' : typed;
    if (query === wanted.current) return;
    wanted.current = query;
    if (query) searchSoon(query, 500);
    else search('');
  };
  return { text, type };
}
