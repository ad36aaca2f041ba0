import type { OnViewableItemsChanged } from '@legendapp/list/react-native';
import { useState } from 'react';
import { useEvent } from '@/foundation/useEvent';
import type { FeedData } from '@/records';
import { isVideo } from '@/ui/form/media/mediaList';

/** Half a card, for a moment, also before anybody has touched the list. */
const viewabilityConfig = { itemVisiblePercentThreshold: 50, minimumViewTime: 100 };

const hasVideo = ({ medias = [] }: FeedData): boolean => medias.some(isVideo);

/**
 * Of all cards in a list of posts the first one in sight that has a video may play it. `onSight`
 * hears which card is the first whenever others come in sight.
 */
export function usePlayingPost(onSight?: (first: FeedData) => void) {
  const tell = useEvent((first: FeedData) => onSight?.(first));
  const [playing, setPlaying] = useState<FeedData['id']>();
  const [onViewableItemsChanged] = useState(
    (): OnViewableItemsChanged<FeedData> =>
      ({ viewableItems }) => {
        const seen = [...viewableItems].sort((one, other) => one.index - other.index);
        if (seen[0]) tell(seen[0].item);
        setPlaying(seen.find(({ item }) => hasVideo(item))?.item.id);
      },
  );
  return { playing, inSight: { viewabilityConfig, onViewableItemsChanged } };
}
