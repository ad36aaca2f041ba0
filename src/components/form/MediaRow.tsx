import { Fragment, type ReactNode } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet } from 'react-native';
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
export const MediaRow = ({ media, renderTile, before, after, onScroll }: MediaRowProps) => (
  <ScrollView
    horizontal
    showsHorizontalScrollIndicator={false}
    keyboardShouldPersistTaps="handled"
    contentContainerStyle={styles.row}
    scrollEventThrottle={32}
    onScroll={onScroll}
  >
    {before}
    {shownMedia(media).map((medium, index) => (
      <Fragment key={mediumKey(medium)}>{renderTile(medium, index)}</Fragment>
    ))}
    {after}
  </ScrollView>
);

const styles = StyleSheet.create({
  row: { gap: MEDIA_GAP, paddingHorizontal: MEDIA_MARGIN },
});
