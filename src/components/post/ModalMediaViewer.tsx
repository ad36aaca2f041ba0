import { useMemo, useState } from 'react';
import type { Medium } from '@/foundation/media/medium';
import { MediaPager } from '@/ui/viewer/MediaPager';
import { ViewerWindow } from '@/ui/viewer/ViewerWindow';
import { mediaPage } from '@/ui/viewer/viewerMedia';
import { type PostOfVideo, postVideoReport } from './postVideoReport';

type ModalMediaViewerProps = {
  mediaList: Medium[];
  /** Index of the first item shown. */
  mediaIndex: number;
  /** The post that the media belong to, for the statistics of its videos. */
  contentData?: PostOfVideo;
  isVisibleDownload?: boolean;
  /** The viewer has closed; its opener then removes it. */
  onRequestClose?: () => void;
  /** Called right after that. */
  onCallback?: () => void;
};

/** A full-screen viewer for the photos and videos of a post or review. */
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
      <MediaPager
        pages={pages}
        index={index}
        onChangeIndex={setIndex}
        trackVideo={(videoId) => postVideoReport(contentData, videoId)}
      />
    </ViewerWindow>
  );
}
