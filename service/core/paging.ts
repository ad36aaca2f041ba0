import type { CursorPage } from '../../src/records';

/** Enough to find the place again when some of the rows that were given last have gone. */
const REMEMBERED = 10;

/**
 * One page of a list. `next` names the rows that were given last and goes on behind them, so that
 * nothing is shown twice or left out when rows come or go in between.
 */
export function pageOf<Item extends { id: number }, Shown>(
  items: readonly Item[],
  show: (item: Item) => Shown,
  address: URL,
): CursorPage<Shown> {
  const { searchParams } = address;
  const size = Math.max(1, Number(searchParams.get('page_size')) || 30);
  const given = (searchParams.get('after') ?? '').split('.').map(Number);
  const start = items.findLastIndex(({ id }) => given.includes(id)) + 1;
  const rows = items.slice(start, start + size);

  const next = new URL(address);
  const last = rows.slice(-REMEMBERED).map(({ id }) => id);
  next.searchParams.set('after', last.join('.'));
  return {
    results: rows.map(show),
    next: start + size < items.length ? next.href : undefined,
    total_count: items.length,
  };
}
