import { useWindowDimensions } from 'react-native';

/**
 * Texts grow with the phone's text size up to this limit. Every screen has to work with it on the
 * smallest phones: nothing is cut off or out of reach there.
 */
export const MAX_TEXT_SCALE = 1.5;

/** Props of texts that people have written. They only wrap, so they grow without a limit. */
export const growsFreely = { maxFontSizeMultiplier: 0 };

/** The width of the smallest phones. */
const SMALLEST = 320;

/** How much larger texts are than usual. */
export const useTextScale = (): number => Math.min(useWindowDimensions().fontScale, MAX_TEXT_SCALE);

/**
 * Whether texts have room beside each other across the window. `texts` is their width with the usual
 * text size, `rest` that of everything else in the row.
 */
export function useHasRoom(texts: number, rest = 0): boolean {
  const scale = useTextScale();
  return texts * scale + rest <= useWindowDimensions().width;
}

/** Whether a line has less room for texts than on the smallest phones with the usual text size. */
export const useIsNarrow = (): boolean => !useHasRoom(SMALLEST);

/** How many columns a grid has whose items contain texts: a third less if it is narrow. */
export function useColumns(usual: number): number {
  return useIsNarrow() ? Math.max(2, Math.floor((usual * 2) / 3)) : usual;
}
