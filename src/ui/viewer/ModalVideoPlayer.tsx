import { useState } from 'react';
import { VideoPlayer } from '../player/VideoPlayer';
import { ViewerWindow } from './ViewerWindow';

type ModalVideoPlayerProps = {
  videoUrl?: string;
  thumbnailUrl?: string;
  isVisibleDownload?: boolean;
  /** The window has closed; its opener then removes it. */
  onRequestClose?: () => void;
  /** Called after that if the user has closed the window. */
  onCallback?: () => void;
};

/** A full-screen video player. */
export function ModalVideoPlayer({
  videoUrl = '',
  thumbnailUrl = '',
  isVisibleDownload = false,
  onRequestClose,
  onCallback,
}: ModalVideoPlayerProps) {
  const [isShown, setIsShown] = useState(false);
  return (
    <ViewerWindow
      pages={[{ isVideo: true, pictureUrl: thumbnailUrl, videoUrl, videoId: -1 }]}
      index={0}
      isVisibleDownload={isVisibleDownload}
      finishedToast="videoDownloadComplete"
      onShown={() => setIsShown(true)}
      onClosed={() => {
        onRequestClose?.();
        onCallback?.();
      }}
      onScreenBlur={() => onRequestClose?.()}
    >
      {isShown && (
        <VideoPlayer
          isAutoPlay
          controls
          resizeMode="contain"
          style={{ width: '100%', height: '100%' }}
          videoUrl={videoUrl}
          thumbnailUrl={thumbnailUrl}
        />
      )}
    </ViewerWindow>
  );
}
