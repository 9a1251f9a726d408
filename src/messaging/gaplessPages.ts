import { joinPages } from '../main/rest/latest';

// The service gives a list by page numbers and counts anew each time: when rows leave, those behind them move up, and the
// next number would skip as many.

interface List<Row> {
  idOf: (row: Row) => unknown;
  /** Whether the service lists a row, and no further down than when it was loaded. */
  isInPlace: (now: Row, loaded: Row) => boolean;
}

export interface Load<Row> {
  from: number;
  page: number;
  /** Whether it continues the rows held; otherwise it replaces them. */
  continues: boolean;
  /** Whatever has changed since then is newer than the answer. */
  heldBefore: Row[];
  /** The rows with which the service's list began, without a gap, as they were loaded. */
  top: Row[];
}

export interface HeldPages<Row> {
  /** The last page loaded. */
  page: number;
  hasReachedEnd: boolean;
  /** As many rows as the fullest page has had. */
  pageSize: number;
  /** The rows with which the service's list begins. When any have left since the last load was sent, it may have skipped some. */
  top: Row[];
  lastLoad?: Load<Row>;
}

export const noPages = { page: 1, hasReachedEnd: false, pageSize: 1, top: [], lastLoad: undefined };

function stillInPlace<Row>(loaded: Row[], rows: Row[], { idOf, isInPlace }: List<Row>) {
  const byId = new Map(rows.map((row) => [idOf(row), row]));
  // One that isn't held any more may have been skipped.
  const end = loaded.findIndex((row) => !byId.has(idOf(row)));
  return loaded.slice(0, end < 0 ? undefined : end).filter((row) => isInPlace(byId.get(idOf(row)) ?? row, row));
}

const onlyListed = <Row>(rows: Row[], { isInPlace }: List<Row>) => rows.filter((row) => isInPlace(row, row));

/** Whether rows have left since the load was sent. */
function haveLeft<Row>({ heldBefore }: Load<Row>, rows: Row[], list: List<Row>) {
  const before = onlyListed(heldBefore, list);
  return stillInPlace(before, rows, list).length < before.length;
}

/** The first page, all that are held, or those that bring at least a page of new rows. */
export type Extent = 'first' | 'held' | 'next';

export function planLoad<Row>(
  extent: Extent,
  { page, pageSize, top, lastLoad }: HeldPages<Row>,
  rows: Row[],
  list: List<Row>,
): Load<Row> {
  // A single page has no gaps.
  const mayHaveSkipped = lastLoad && lastLoad.page > 1 && haveLeft(lastLoad, rows, list);
  const certain = stillInPlace(mayHaveSkipped ? lastLoad.top : top, rows, list);
  const load = { continues: extent === 'next', heldBefore: rows, top: certain };
  if (extent !== 'next') return { ...load, from: 1, page: extent === 'held' ? page : 1 };
  const listed = onlyListed(rows, list);
  return {
    ...load,
    from: Math.floor(certain.length / pageSize) + 1,
    page: Math.ceil(listed.length / pageSize) + 1,
  };
}

/** The rows held, and how far they reach, once the pages have come. A total of 0 beside rows is none. */
export function joinLoad<Row>(
  load: Load<Row>,
  pages: Row[][],
  total: number,
  held: { rows: Row[]; pageSize: number },
  list: List<Row>,
): HeldPages<Row> & { rows: Row[] } {
  const before = new Set(load.heldBefore);
  const newer = held.rows.filter((row) => !before.has(row));
  const join = (loaded: Row[], added: Row[]) => joinPages(loaded, added, list.idOf);
  const rows = join(join(load.continues ? held.rows : [], pages.flat()), newer);
  const top = stillInPlace(join(load.continues ? load.top : [], pages.flat()), rows, list);
  const isPastEnd = pages.at(-1)?.length === 0 && !haveLeft(load, rows, list);
  return {
    rows,
    page: load.page,
    hasReachedEnd: isPastEnd || (total > 0 && top.length >= total),
    pageSize: Math.max(held.pageSize, ...pages.map(({ length }) => length)),
    top,
    lastLoad: load,
  };
}
