import { Fragment, type ReactNode, useEffect, useRef } from 'react';
import { type ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';
import { tellClosed } from '@/navigation/quickTaps';
import { SideScroll } from '@/ui/basic/SideScroll';
import { type MediaList, type Medium, mediumKey, shownMedia } from './mediaList';

/** Between the tiles, and at both ends. */
export const MEDIA_GAP = 8;
export const MEDIA_MARGIN = 20;

type MediaRowProps = Pick<ScrollViewProps, 'onScroll'> & {
  media: MediaList;
  renderTile: (medium: Medium, index: number) => ReactNode;
  /** The way to pick more stands at either end. */
  before?: ReactNode;
  after?: ReactNode;
};

/** The photos and videos of a form side by side, the cover first. */
export function MediaRow({ media, renderTile, before, after, onScroll }: MediaRowProps) {
  const scroller = useRef<ScrollView>(null);
  const shown = shownMedia(media);
  const cover = shown[0] && mediumKey(shown[0]);
  // A new cover goes to the front, and is seen there. The second of two taps would hit the old one.
  // biome-ignore lint/correctness/useExhaustiveDependencies: what it does is for a new cover
  useEffect(() => {
    scroller.current?.scrollTo({ x: 0 });
    tellClosed();
  }, [cover]);
  return (
    <SideScroll
      ref={scroller}
      keyboardShouldPersistTaps="handled"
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
