export type Place = { y: number; height: number };

/** Index of the card whose middle lies above this line, by less than the card's height. */
export function postAt(cards: readonly (Place | undefined)[], line: number): number | undefined {
  const found = cards.findIndex((card) => {
    if (!card) return false;
    const middle = card.y + card.height / 2;
    return middle <= line && line < middle + card.height;
  });
  return found < 0 ? undefined : found;
}
