import { useState } from 'react';
import type { EventParams } from '@/foundation/tracking/events';
import { labels } from '../basic/labels';
import { VideoPlayer } from '../player/VideoPlayer';
import { ImageZoom } from './ImageZoom';
import { SwipePager } from './SwipePager';
import { type MediaPage, picturePage } from './viewerMedia';

type MediaPagerProps = {
  pages: MediaPage[];
  index: number;
  onChangeIndex: (index: number) => void;
  /** The statistics event for a video's first play; none without it. */
  trackVideo?: (videoId: number) => EventParams['video_play'] | undefined;
};

/**
 * A pager for zoomable photos and videos. It is locked while a photo is zoomed or a video's
 * controls are touched.
 */
export function MediaPager({ pages, index, onChangeIndex, trackVideo }: MediaPagerProps) {
  const [isLocked, setIsLocked] = useState(false);

  const drawPage = (position: number) => {
    const { isVideo, pictureUrl, videoUrl, videoId } = pages[position] ?? picturePage();
    if (!isVideo) {
      return (
        <ImageZoom
          source={{ uri: pictureUrl }}
          resizeMode="contain"
          accessibilityLabel={`${labels.photo} ${position + 1}`}
          onChangeScale={(scale) => setIsLocked(scale > 1)}
        />
      );
    }
    return (
      <VideoPlayer
        isAutoPlay
        controls
        resizeMode="contain"
        style={{ flex: 1 }}
        thumbnailUrl={pictureUrl}
        // Only the current video loads and plays.
        videoUrl={position === index ? videoUrl : ''}
        trackProps={trackVideo?.(videoId)}
        setIsDisabledScroll={setIsLocked}
      />
    );
  };

  return (
    <SwipePager
      count={pages.length}
      drawPage={drawPage}
      index={index}
      isLocked={isLocked}
      onChangeIndex={(next) => {
        setIsLocked(false);
        onChangeIndex(next);
      }}
    />
  );
}
