import { useEffect, useState } from 'react';
import { keepVideoCopy } from '@/foundation/media/videoCopies';
import { useEvent } from '@/foundation/useEvent';
import { removeFiles } from '@/platform/media/files';
import type { MediaPick } from '@/platform/media/pick.types';

/**
 * Address of the compressed copy of a picked video, once it is ready. The copy is deleted when the
 * component unmounts.
 */
export function useVideoCopy(video: MediaPick | undefined): string {
  const [address, setAddress] = useState('');
  const uri = video?.uri;
  const keep = useEvent(() => {
    if (!video) return undefined;
    const copy = keepVideoCopy(video);
    let isShown = true;
    const show = (made: string) => isShown && setAddress(made);
    // If compressing fails, the player shows the original, and its error if there is one.
    copy.address.then(show, () => show(video.uri));
    return () => {
      isShown = false;
      copy.drop();
      if (video.thumbnail) removeFiles([video.thumbnail]);
    };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: makes one copy for each video
  useEffect(keep, [uri]);
  return address;
}
