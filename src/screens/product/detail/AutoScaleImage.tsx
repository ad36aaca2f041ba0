import { useEffect, useRef, useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { log } from '@/platform/log';
import { Image, type ImageProps, type PictureSize } from '@/ui/picture/Image';
import { naturalSize } from '@/ui/picture/naturalSize';

type AutoScaleImageProps = Omit<ImageProps, 'source' | 'resizeMethod'> & {
  source?: { uri?: string };
  /** Its width, its height or both seed the size. */
  style?: StyleProp<ImageStyle>;
  /** Called for every side that was worked out. */
  getSize?: (size: PictureSize) => void;
};

const points = (side: unknown) => (typeof side === 'number' ? side : 0);

/** A picture that takes its missing side from its natural proportions. */
export function AutoScaleImage({ source, style, getSize, ...image }: AutoScaleImageProps) {
  const address = source?.uri || '';
  const [size, setSize] = useState<PictureSize>(() => {
    const { width, height } = StyleSheet.flatten(style) ?? {};
    return { width: points(width), height: points(height) };
  });
  const latest = useRef({ size, getSize });
  latest.current = { size, getSize };

  useEffect(() => {
    if (!address) return;
    let isWanted = true;
    const { size: held } = latest.current;
    naturalSize(address)
      .then((natural) => {
        if (!isWanted) return;
        const next = { ...held };
        if (held.width > 0) {
          next.height = Math.ceil((held.width * natural.height) / natural.width);
          latest.current.getSize?.({ width: held.width, height: next.height });
        }
        if (held.height > 0) {
          next.width = Math.ceil((held.height * natural.width) / natural.height);
          latest.current.getSize?.({ width: next.width, height: held.height });
        }
        setSize(next);
      })
      .catch((error) => log('The size of a picture is unknown', error));
    return () => {
      isWanted = false;
    };
  }, [address]);

  if (!address || size.width <= 0 || size.height <= 0) return null;
  return (
    <Image {...image} isFastImage source={source} style={[style, size]} resizeMethod="resize" />
  );
}
