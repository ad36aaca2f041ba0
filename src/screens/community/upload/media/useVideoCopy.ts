import { useEffect, useState } from 'react';
import { keepVideoCopy } from '@/foundation/media/videoCopies';
import { useEvent } from '@/foundation/useEvent';
import { removeFiles } from '@/platform/media/files';
import type { MediaPick } from '@/platform/media/pick.types';

/** Where the copy of a picked video stands once it is made. It goes with the tile that shows it. */
export function useVideoCopy(video: MediaPick | undefined): string {
  const [address, setAddress] = useState('');
  const uri = video?.uri;
  const keep = useEvent(() => {
    if (!video) return undefined;
    const copy = keepVideoCopy(video);
    let isShown = true;
    const show = (made: string) => isShown && setAddress(made);
    // Without a copy the player tells what is wrong with the video.
    copy.address.then(show, () => show(video.uri));
    return () => {
      isShown = false;
      copy.drop();
      if (video.thumbnail) removeFiles([video.thumbnail]);
    };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each video has one
  useEffect(keep, [uri]);
  return address;
}
