/** The number of fonts loaded so far: when it changes, measured texts have to be measured again. */
export const useLoadedFonts = (): number => 0;
