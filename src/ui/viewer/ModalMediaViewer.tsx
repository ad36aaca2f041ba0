import { useMemo, useState } from 'react';
import type { Medium } from '../form/media/mediaList';
import { type PostOfVideo, postVideoReport } from '../player/postVideoReport';
import { MediaPager } from './MediaPager';
import { ViewerWindow } from './ViewerWindow';
import { mediaPage } from './viewerMedia';

type ModalMediaViewerProps = {
  mediaList: Medium[];
  /** The page shown first. */
  mediaIndex: number;
  /** The post that the media belong to: its videos report when they are played. */
  contentData?: PostOfVideo;
  isVisibleDownload?: boolean;
  /** The viewer has faded out; whoever opened it removes it then. */
  onRequestClose?: () => void;
  /** Called right after that. */
  onCallback?: () => void;
};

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
