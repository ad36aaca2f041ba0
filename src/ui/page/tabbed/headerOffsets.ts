/**
 * How far the header has collapsed for a list at `offset`. Pulling the list down doesn't move it.
 */
export const collapsedBy = (offset: number, travel: number) =>
  Math.min(Math.max(offset, 0), travel);

/**
 * The scroll position for a list beside the current one: its rows follow the header until that has
 * collapsed; from then on the list keeps its own position.
 */
export const alignedOffset = (own: number, shown: number, travel: number) =>
  shown < travel ? Math.max(shown, 0) : Math.max(own, travel);

/**
 * The scroll position for a list after the header's height has changed. Once the header has
 * collapsed, the rows stay in place.
 */
export const offsetAfterResize = (own: number, before: number, after: number) =>
  own <= 0 || own < before ? Math.min(own, after) : own + after - before;

/** The page that fills most of the window. */
export const pageAt = (x: number, width: number, count: number) =>
  Math.min(Math.max(Math.round(x / width), 0), count - 1);

/** The pages that are at least partly visible. */
export function pagesInSight(x: number, width: number, count: number): number[] {
  const last = count - 1;
  const first = Math.min(Math.max(Math.floor((x + 1) / width), 0), last);
  const end = Math.min(Math.max(Math.ceil((x - 1) / width), first), last);
  return first === end ? [first] : [first, end];
}
