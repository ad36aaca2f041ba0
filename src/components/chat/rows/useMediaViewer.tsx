import { useCallback, useState } from 'react';
import { ModalImageViewer } from '@/ui/viewer/ModalImageViewer';
import { ModalVideoPlayer } from '@/ui/viewer/ModalVideoPlayer';
import type { ShownMedium } from './messageMedia';

export type OpenMedia = (medias: readonly ShownMedium[], index: number) => void;

/**
 * Opens media in full size; the caller renders `viewer`. In a chat that is the room, because its
 * rows unmount or are reused while new messages arrive.
 */
export function useMediaViewer() {
  const [opened, setOpened] = useState<{ medias: readonly ShownMedium[]; index: number }>();
  const open = useCallback<OpenMedia>((medias, index) => setOpened({ medias, index }), []);
  const close = () => setOpened(undefined);
  if (!opened) return { open };
  const { medias, index } = opened;
  const { videoUrl, uri } = medias[index] ?? {};
  const viewer =
    videoUrl === undefined ? (
      <ModalImageViewer
        isVisibleDownload
        images={medias}
        imageIndex={index}
        onRequestClose={close}
      />
    ) : (
      <ModalVideoPlayer
        isVisibleDownload
        videoUrl={videoUrl}
        thumbnailUrl={uri}
        onRequestClose={close}
      />
    );
  return { open, viewer };
}
