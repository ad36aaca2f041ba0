import type { OnViewableItemsChanged } from '@legendapp/list/react-native';
import { useState } from 'react';
import { isVideo } from '@/foundation/media/medium';
import { useEvent } from '@/foundation/useEvent';
import type { FeedData } from '@/records';

/** A card counts as visible when half of it is shown for a moment, even before the first scroll. */
const viewabilityConfig = { itemVisiblePercentThreshold: 50, minimumViewTime: 100 };

const hasVideo = ({ medias = [] }: FeedData): boolean => medias.some(isVideo);

/**
 * Selects the card of a post list whose video may play: the first visible one that has a video.
 * `onFirstVisible` is called with the first visible post whenever the visible ones change.
 */
export function usePlayingPost(onFirstVisible?: (first: FeedData) => void) {
  const reportFirst = useEvent((first: FeedData) => onFirstVisible?.(first));
  const [playing, setPlaying] = useState<FeedData['id']>();
  const [onViewableItemsChanged] = useState(
    (): OnViewableItemsChanged<FeedData> =>
      ({ viewableItems }) => {
        const visible = [...viewableItems].sort((one, other) => one.index - other.index);
        if (visible[0]) reportFirst(visible[0].item);
        setPlaying(visible.find(({ item }) => hasVideo(item))?.item.id);
      },
  );
  return { playing, viewabilityProps: { viewabilityConfig, onViewableItemsChanged } };
}
