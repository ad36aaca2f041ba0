import { useEvent } from '@/foundation/useEvent';

const halfVisible = { itemVisiblePercentThreshold: 50 };

/** Properties of a list that reports the key of the row in the middle of its visible ones. */
export function useMiddleReport(onMiddle: (key: string) => void) {
  const report = useEvent(({ viewableItems }: { viewableItems: { key: string }[] }) => {
    const middle = viewableItems[Math.floor(viewableItems.length / 2)];
    if (middle) onMiddle(middle.key);
  });
  return { viewabilityConfig: halfVisible, onViewableItemsChanged: report };
}
