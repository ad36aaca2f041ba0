import { useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { Carousel, type CarouselPanGesture } from 'react-native-reanimated-carousel';
import type { EventParams } from '@/foundation/tracking/events';
import { labels } from '../labels';
import { VideoPlayer } from '../player/VideoPlayer';
import { ImageZoom } from './ImageZoom';
import type { MediaPage } from './viewerMedia';

export type MediaPagerProps = {
  pages: MediaPage[];
  index: number;
  onChangeIndex: (index: number) => void;
  /** What a video reports when it first plays; without it none does. */
  trackVideo?: (videoId: number) => EventParams['video_play'] | undefined;
};

/** Pages of photos to pinch and videos to play. While a finger works on one, the others wait. */
export function MediaPager({ pages, index, onChangeIndex, trackVideo }: MediaPagerProps) {
  const width = Math.ceil(useWindowDimensions().width);
  const [isLocked, setIsLocked] = useState(false);
  return (
    <Carousel
      data={pages}
      keyExtractor={(_, position) => String(position)}
      defaultIndex={index}
      loop={false}
      itemSize={width}
      scrollEnabled={pages.length > 1 && !isLocked}
      onConfigurePanGesture={swipeWithOneFinger}
      style={StyleSheet.absoluteFill}
      onSnapToItem={(position) => {
        setIsLocked(false);
        onChangeIndex(position);
      }}
      renderItem={({ item: page, index: position }) =>
        page.isVideo ? (
          <VideoPlayer
            isAutoPlay
            controls
            resizeMode="contain"
            style={styles.page}
            thumbnailUrl={page.pictureUrl}
            // Only the shown video loads and plays.
            videoUrl={position === index ? page.videoUrl : ''}
            trackProps={trackVideo?.(page.videoId)}
            setIsDisabledScroll={setIsLocked}
          />
        ) : (
          <ImageZoom
            source={{ uri: page.pictureUrl }}
            resizeMode="contain"
            accessibilityLabel={`${labels.photo} ${position + 1}`}
            onChangeScale={(scale) => setIsLocked(scale > 1)}
          />
        )
      }
    />
  );
}

/** Leaves two fingers, and the moment before the second one touches, to the pinch. */
function swipeWithOneFinger(gesture: CarouselPanGesture) {
  gesture.maxPointers(1).activeOffsetX([-10, 10]);
}

const styles = StyleSheet.create({
  page: { width: '100%', height: '100%' },
});
