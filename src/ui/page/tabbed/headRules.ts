/** How far the head has given way to a list that stands at `offset`; a pull doesn't bring it down. */
export const givenWay = (offset: number, travel: number) => Math.min(Math.max(offset, 0), travel);

/**
 * Where a list has to stand beside the one that is shown: its rows follow the head until that has
 * gone. From then on it keeps its own place.
 */
export const offsetBeside = (own: number, shown: number, travel: number) =>
  shown < travel ? Math.max(shown, 0) : Math.max(own, travel);

/** Where a list stands once the head has another height: rows below a head that has gone stay put. */
export const offsetAfterResize = (own: number, before: number, after: number) =>
  own <= 0 || own < before ? Math.min(own, after) : own + after - before;

/** The page that fills most of the window. */
export const pageAt = (x: number, width: number, count: number) =>
  Math.min(Math.max(Math.round(x / width), 0), count - 1);

/** The pages of which more than an edge is seen. */
export function pagesInSight(x: number, width: number, count: number): number[] {
  const last = count - 1;
  const first = Math.min(Math.max(Math.floor((x + 1) / width), 0), last);
  const end = Math.min(Math.max(Math.ceil((x - 1) / width), first), last);
  return first === end ? [first] : [first, end];
}
