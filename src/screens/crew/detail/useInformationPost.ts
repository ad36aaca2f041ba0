import { useEffect, useState } from 'react';
import { type Animated, useWindowDimensions } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import type { FeedData } from '@/records';
import { useHeaderHeight } from '@/ui/page/HeaderBand';
import { type Place, postAt } from './postAt';

type Options = {
  /** Scroll position of the current list. */
  offset: Animated.Value;
  isShown: boolean;
  posts: readonly FeedData[];
  onRead: (post: FeedData) => void;
};

/** Selects the post on the information tab that the user has scrolled to, whose video may play. */
export function useInformationPost({ offset, isShown, posts, onRead }: Options) {
  const [current, setCurrent] = useState(-1);
  const [places] = useState(() => ({ section: 0, cards: [] as Place[] }));
  const windowHeight = Math.ceil(useWindowDimensions().height);
  const headerHeight = useHeaderHeight();
  const updateCurrent = useEvent((value: number) => {
    if (!isShown) return;
    // The line is above the window's lower edge by the header's height.
    const found = postAt(places.cards, value + windowHeight - headerHeight - places.section);
    if (found === undefined || found === current) return;
    setCurrent(found);
    const post = posts[found];
    if (post) onRead(post);
  });
  useEffect(() => {
    const listener = offset.addListener(({ value }) => updateCurrent(value));
    return () => offset.removeListener(listener);
  }, [offset]);
  return {
    current: isShown ? current : -1,
    placeSection: (y: number) => {
      places.section = y;
    },
    placeCard: (index: number, place: Place) => {
      places.cards[index] = place;
    },
  };
}
