import { useEffect, useState } from 'react';
import { log } from '@/platform/log';
import type { PictureSize } from './Image';
import { naturalSize } from './naturalSize';

/** A picture's natural size; undefined until it is known, or if it can't be loaded. */
export function useNaturalSize(address: string): PictureSize | undefined {
  const [known, setKnown] = useState<{ address: string; size: PictureSize }>();
  useEffect(() => {
    if (!address) return;
    let isWanted = true;
    naturalSize(address)
      .then((size) => isWanted && setKnown({ address, size }))
      .catch((error) => log('The size of a picture is unknown', error));
    return () => {
      isWanted = false;
    };
  }, [address]);
  return known?.address === address ? known.size : undefined;
}
