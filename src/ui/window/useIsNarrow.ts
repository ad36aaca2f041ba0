import { useWindowDimensions } from 'react-native';

/** The width of the smallest phones. */
const SMALLEST = 320;

/**
 * Whether large texts leave less room in a line than the smallest phones have with the usual text
 * size. Then only two short texts fit beside each other instead of three.
 */
export function useIsNarrow(): boolean {
  const { width, fontScale } = useWindowDimensions();
  return width < SMALLEST * fontScale;
}
