export type Place = { y: number; height: number };

/** The card whose middle was passed last by a line that moves down over them, if that isn't far below. */
export function postAt(cards: readonly (Place | undefined)[], line: number): number | undefined {
  const found = cards.findIndex((card) => {
    if (!card) return false;
    const middle = card.y + card.height / 2;
    return middle <= line && line < middle + card.height;
  });
  return found < 0 ? undefined : found;
}
