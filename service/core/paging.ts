import type { CursorPage } from '../../src/api/types';

type Row = { id: number };

/**
 * One page of a list. `next` names the last row that was given, so that rows which come or go in
 * between shift nothing; if that row itself is gone, it goes on from the same place.
 */
export function pageOf<Item extends Row, Shown>(
  items: readonly Item[],
  show: (item: Item) => Shown,
  address: URL,
): CursorPage<Shown> {
  const size = Math.max(1, Number(address.searchParams.get('page_size')) || 30);
  const [last, place] = (address.searchParams.get('after') ?? '').split('.').map(Number);
  const found = items.findIndex(({ id }) => id === last);
  const start = found >= 0 ? found + 1 : (place ?? 0);
  const rows = items.slice(start, start + size);
  const end = start + rows.length;
  const next = new URL(address);
  next.searchParams.set('after', `${rows.at(-1)?.id}.${end}`);
  return {
    results: rows.map(show),
    next: end < items.length ? next.href : null,
    total_count: items.length,
  };
}
