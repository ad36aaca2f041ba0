import { useEffect, useState } from 'react';
import { log } from '@/platform/log';
import type { MediaPick } from '@/platform/media/pick.types';
import { videoStill } from '@/platform/media/videoStill';

/** The picture of a picked medium: the photo itself, or a still generated from the video. */
export function usePickThumbnail(picked: MediaPick | undefined): string {
  const [made, setMade] = useState({ uri: '', still: '' });
  const { uri = '', thumbnail = '' } = picked ?? {};
  const needsStill = picked?.kind === 'video' && !thumbnail;
  useEffect(() => {
    if (!needsStill) return;
    let isWanted = true;
    videoStill(uri)
      .then((still) => isWanted && setMade({ uri, still }))
      .catch((error) => log('A video has no still', error));
    return () => {
      isWanted = false;
    };
  }, [needsStill, uri]);
  if (!needsStill) return thumbnail || uri;
  return made.uri === uri ? made.still : '';
}
