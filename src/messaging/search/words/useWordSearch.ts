import { usePages } from '../../../main/components/lists/usePages';
import { useSearchField } from '../useSearchField';

/** Shorter ones would find everything. */
const shortest = 3;

/** A search for words in messages, and the text of its field. */
export function useWordSearch<Row>(
  fetch: Parameters<typeof usePages<Row>>[0],
  keyOf: (row: Row) => unknown,
  first = '',
) {
  const pages = usePages(
    async (query, page, isQuiet) => (query.length < shortest ? { rows: [], total: 0 } : fetch(query, page, isQuiet)),
    keyOf,
    { firstQuery: first.length < shortest ? '' : first },
  );
  return { pages, ...useSearchField(pages, { first, shortest }) };
}
