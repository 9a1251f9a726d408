import { Outdated } from '../main/rest/changes';
import { fetchPages } from '../main/rest/latest';
import type { HeldPages } from './gaplessPages';

/** The id of a conversation or a secure message, and how much was written there. */
type Row = readonly [id: number, length: number];

/** A trash as it was when the user was asked whether it may be emptied. */
export interface SeenTrash {
  /** In all, as the question says. */
  count: number;
  /** How many pages were loaded, and what stood there. */
  page: number;
  rows: Row[];
}

export const seeTrash = ({ page, hasReachedEnd }: HeldPages<unknown>, total: number, rows: Row[]): SeenTrash => ({
  count: hasReachedEnd ? rows.length : Math.max(total, rows.length),
  page,
  rows,
});

/** Fails when something has come there since, has left or has a new message: the user hasn't agreed to that. */
export async function checkTrash(
  { count, page, rows }: SeenTrash,
  fetch: (page: number) => Promise<{ total: number; rows: Row[] }>,
) {
  const pages = await fetchPages(1, page, fetch);
  const now = pages.flatMap((answer) => answer.rows);
  const total = Math.max(now.length, ...pages.map((answer) => answer.total));
  const seen = new Map(rows);
  // What has moved up from the pages below was counted.
  const isSame = total === count && now.slice(0, rows.length).every(([id, length]) => seen.get(id) === length);
  if (!isSame) throw new Outdated();
}
