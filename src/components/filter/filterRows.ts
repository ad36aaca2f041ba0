type Scrolled = {
  y: number;
  /** Where the list ends. */
  end: number;
  /** Where the rows were shown or hidden last. */
  decidedAt: number;
  blockHeight: number;
};

/** A finger trembles by so much. */
const SLACK = 10;

/** Whether the rows of filters show after a scroll; nothing when it changes nothing. */
export function showsRows({ y, end, decidedAt, blockHeight }: Scrolled): boolean | undefined {
  const isAtEnd = y > end - SLACK;
  if (y <= blockHeight || (y < decidedAt - SLACK && !isAtEnd)) return true;
  if (y > decidedAt + SLACK || isAtEnd) return false;
  return undefined;
}
