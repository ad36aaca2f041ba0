/** A seeded generator: the made-up world is the same in every run. */
export function createRandom(seed: number) {
  let state = seed;
  // The state lives in this closure and moves on with each draw, so one extra or reordered call
  // changes the values of all later draws.
  const next = () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    // The unsigned shift keeps the result at 0 or above and below 1.
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
  // Both ends are included: whole(1, 4) with a draw of 0.99 gives 1 + floor(3.96) = 4.
  const whole = (least: number, most: number) => least + Math.floor(next() * (most - least + 1));
  return {
    whole,
    chance: (share: number) => next() < share,
    one: <Item>(items: readonly Item[]): Item => items[whole(0, items.length - 1)] as Item,
    /** A random selection without duplicates. */
    some: <Item>(items: readonly Item[], count: number): Item[] => {
      const rest = [...items];
      return Array.from({ length: Math.min(count, items.length) }, () => {
        const place = whole(0, rest.length - 1);
        const chosen = rest[place] as Item;
        // The last item fills the gap before the pop, so the chosen one can't come up again.
        rest[place] = rest.at(-1) as Item;
        rest.pop();
        return chosen;
      });
    },
  };
}
export type Random = ReturnType<typeof createRandom>;
