/** How many fonts have come so far: a text that was measured before has another size since. */
export const useLoadedFonts = (): number => 0;
