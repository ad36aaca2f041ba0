import { Fragment, type ReactNode, useLayoutEffect, useRef } from 'react';
import { type ScrollViewProps, StyleSheet } from 'react-native';
import type { Medium } from '@/foundation/media/medium';
import { SideScroll } from '@/ui/basic/SideScroll';
import type { ScrollView } from '../../basic/ScrollView';
import { type MediaList, mediumKey, shownMedia } from './mediaList';

/** Space between the tiles and at both ends. */
export const MEDIA_GAP = 8;
export const MEDIA_MARGIN = 20;

type MediaRowProps = Pick<ScrollViewProps, 'onScroll'> & {
  media: MediaList;
  renderTile: (medium: Medium, index: number) => ReactNode;
  /** The button that adds more is at either end. */
  before?: ReactNode;
  after?: ReactNode;
};

/** A form's photos and videos in a scrolling row, cover first. */
export function MediaRow({ media, renderTile, before, after, onScroll }: MediaRowProps) {
  const scroller = useRef<ScrollView>(null);
  const shown = shownMedia(media);
  const cover = shown[0] && mediumKey(shown[0]);
  // A new cover moves to the front.
  // biome-ignore lint/correctness/useExhaustiveDependencies: what it does is for a new cover
  useLayoutEffect(() => {
    scroller.current?.scrollTo({ x: 0 });
  }, [cover]);
  return (
    <SideScroll
      ref={scroller}
      contentContainerStyle={styles.row}
      scrollEventThrottle={32}
      onScroll={onScroll}
    >
      {before}
      {shown.map((medium, index) => (
        <Fragment key={mediumKey(medium)}>{renderTile(medium, index)}</Fragment>
      ))}
      {after}
    </SideScroll>
  );
}

const styles = StyleSheet.create({
  row: { gap: MEDIA_GAP, paddingHorizontal: MEDIA_MARGIN },
});
