import { type ReactNode, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import type { Picture } from '@/records';
import { labels } from '../basic/labels';
import { Pages } from '../basic/Pages';
import { Pressable } from '../basic/Pressable';
import { useAnimatedValue } from '../motion/useAnimatedValue';
import { Image } from '../picture/Image';
import { ModalImageViewer } from './ModalImageViewer';

type PhotoPagesProps = {
  images: readonly Partial<Picture>[];
  width: number;
  height: number;
  /** Shows the watermark in the viewer that opens when a photo is tapped. */
  isVisibleWaterMark?: boolean;
  /** Content over a photo that scrolls with it. */
  renderOver?: (page: number) => ReactNode;
  /** Content over all photos, which doesn't scroll. */
  children?: ReactNode;
};

/** A pager for the photos at the top of a page, with a progress bar. */
export function PhotoPages({
  images,
  width,
  height,
  isVisibleWaterMark = false,
  renderOver,
  children,
}: PhotoPagesProps) {
  const count = images.length;
  const [{ current, of }, setPlace] = useState({ current: 0, of: count });
  // When photos are added or removed, the cover is shown again.
  if (of !== count) setPlace({ current: 0, of: count });
  const [isOpen, setIsOpen] = useState(false);
  const progress = useAnimatedValue(0);
  const track = width - 40;
  const done = progress.interpolate({
    inputRange: [0, Math.max(1, count - 1)],
    outputRange: [track / count - track, 0],
    extrapolate: 'clamp',
  });
  return (
    <>
      <Pages
        count={count}
        pageWidth={width}
        current={current}
        onChange={(page) => setPlace({ current: page, of: count })}
        onMove={(place) => progress.setValue(place)}
        renderPage={(page) => (
          <View style={{ width, height }}>
            <Pressable
              feedback="none"
              accessibilityRole="button"
              accessibilityLabel={labels.medium(false, page, count)}
              onPress={() => setIsOpen(true)}
            >
              {/* The card's smaller copy, which is cached, until the larger one has loaded. */}
              {page === 0 && <Photo url={images[0]?.url} size={300} {...{ width, height }} />}
              <View style={page === 0 && StyleSheet.absoluteFill}>
                <Photo url={images[page]?.url} size={900} {...{ width, height }} />
              </View>
            </Pressable>
            {renderOver?.(page)}
          </View>
        )}
      />
      {children}
      {count > 1 && (
        <View pointerEvents="none" style={styles.track}>
          <Animated.View style={[styles.done, { transform: [{ translateX: done }] }]} />
        </View>
      )}
      {isOpen && (
        <ModalImageViewer
          isVisibleWaterMark={isVisibleWaterMark}
          images={images.map(({ url = '' }) => ({ uri: url }))}
          imageIndex={current}
          onRequestClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
}

type PhotoProps = { url?: string; size: 300 | 900; width: number; height: number };

const Photo = ({ url, size, width, height }: PhotoProps) => (
  <Image source={{ uri: getThumbnailUrl(url, size) }} style={{ width, height }} />
);

const styles = StyleSheet.create({
  track: {
    position: 'absolute',
    left: 20,
    right: 20,
    bottom: 12,
    height: 3,
    overflow: 'hidden',
    backgroundColor: colors.$gray10,
  },
  done: { width: '100%', height: '100%', backgroundColor: colors.$black },
});
