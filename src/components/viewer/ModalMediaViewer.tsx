import { useMemo, useState } from 'react';
import type { FeedData } from '@/api/types';
import { MediaPager, type MediaPagerProps } from './MediaPager';
import { ViewerWindow } from './ViewerWindow';
import { mediaPage, type ViewerMedia } from './viewerMedia';

export type ModalMediaViewerProps = {
  mediaList: ViewerMedia[];
  /** The page shown first. */
  mediaIndex: number;
  /** The post that the media belong to: its videos report when they are played. */
  contentData?: Pick<FeedData, 'type' | 'id' | 'content'>;
  isVisibleDownload?: boolean;
  /** The viewer has faded out; whoever opened it removes it then. */
  onRequestClose?: () => void;
  /** Called right after that. */
  onCallback?: () => void;
};

const COMMUNITY_POST = 1;

/** The photos and videos of a post or a review over the whole screen. */
export function ModalMediaViewer({
  mediaList,
  mediaIndex,
  contentData,
  isVisibleDownload = false,
  onRequestClose,
  onCallback,
}: ModalMediaViewerProps) {
  const [index, setIndex] = useState(mediaIndex);
  const pages = useMemo(() => mediaList.map(mediaPage), [mediaList]);

  const trackVideo: MediaPagerProps['trackVideo'] = (videoId) =>
    contentData && videoId > -1
      ? {
          place: contentData.type === COMMUNITY_POST ? 'feed' : 'crewfeed',
          type: 'video',
          video_id: videoId,
          content_id: contentData.id,
          title: contentData.content ?? '',
        }
      : undefined;

  return (
    <ViewerWindow
      pages={pages}
      index={index}
      isVisibleDownload={isVisibleDownload}
      finishedToast="imageDownloadComplete"
      onClosed={() => {
        onRequestClose?.();
        onCallback?.();
      }}
    >
      <MediaPager pages={pages} index={index} onChangeIndex={setIndex} trackVideo={trackVideo} />
    </ViewerWindow>
  );
}
