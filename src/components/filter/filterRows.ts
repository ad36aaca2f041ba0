type Scrolled = {
  y: number;
  /** Scroll position of the list's end. */
  end: number;
  /** Scroll position at which the rows were last shown or hidden. */
  decidedAt: number;
  blockHeight: number;
};

/** Ignores the small movements of a resting finger. */
const SLACK = 10;

/** Whether the filter rows should be visible after a scroll; undefined if nothing changes. */
export function showsRows({ y, end, decidedAt, blockHeight }: Scrolled): boolean | undefined {
  const isAtEnd = y > end - SLACK;
  if (y <= blockHeight || (y < decidedAt - SLACK && !isAtEnd)) return true;
  if (y > decidedAt + SLACK || isAtEnd) return false;
  return undefined;
}
