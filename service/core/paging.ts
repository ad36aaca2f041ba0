import type { CursorPage } from '../../src/records';
import { isVaried } from './varied';

/** Enough ids to find the position again when some of those rows have been deleted. */
const REMEMBERED = 10;

/** A page has at most this many rows, however many the app asks for, … */
const MAX_ROWS = 30;

/**
 * … except for the lists that need more at once. The home's sections may be as long as their
 * module's `max_limit`, which is less.
 */
const MAX_ROWS_OF: Record<string, number | undefined> = {
  '/v3/brands': 100,
  '/v3/board-locations': 300,
  '/v3/crew-locations': 300,
};

/**
 * One page of a list. Its `next` contains the last ids of the page, and the next page starts after
 * them, so that rows added or removed in between cause neither duplicates nor gaps.
 */
export function pageOf<Item extends { id: number }, Shown>(
  items: readonly Item[],
  show: (item: Item) => Shown,
  address: URL,
): CursorPage<Shown> {
  const { pathname, searchParams } = address;
  const asked = Math.max(1, Number(searchParams.get('page_size')) || MAX_ROWS);
  const size = Math.min(asked, MAX_ROWS_OF[pathname] ?? MAX_ROWS);
  const given = (searchParams.get('after') ?? '').split('.').map(Number);
  const start = items.findLastIndex(({ id }) => given.includes(id)) + 1;
  const rows = items.slice(start, start + size);
  const hasNext = start + size < items.length || (isVaried() && rows.length === size);

  const next = new URL(address);
  const last = rows.slice(-REMEMBERED).map(({ id }) => id);
  next.searchParams.set('after', last.join('.'));
  return {
    results: rows.map(show),
    next: hasNext ? next.href : undefined,
    total_count: items.length,
  };
}
