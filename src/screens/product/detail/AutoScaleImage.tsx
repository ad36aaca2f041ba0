import { useEffect, useState } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { log } from '@/platform/log';
import { Image, type ImageProps, type PictureSize } from '@/ui/picture/Image';
import { naturalSize } from '@/ui/picture/naturalSize';

type AutoScaleImageProps = Omit<ImageProps, 'source' | 'resizeMethod'> & {
  source?: { uri?: string };
  /** Contains the width, the height or both; the missing side is calculated. */
  style?: StyleProp<ImageStyle>;
  /** Called with the size for each side that was calculated. */
  getSize?: (size: PictureSize) => void;
};

const points = (side: unknown) => (typeof side === 'number' ? side : 0);

/** A picture whose missing width or height follows from its natural aspect ratio. */
export function AutoScaleImage({ source, style, getSize, ...image }: AutoScaleImageProps) {
  const address = source?.uri || '';
  const [size, setSize] = useState<PictureSize>(() => {
    const { width, height } = StyleSheet.flatten(style) ?? {};
    return { width: points(width), height: points(height) };
  });
  const takeSize = useEvent((natural: PictureSize) => {
    const next = { ...size };
    if (size.width > 0) {
      next.height = Math.ceil((size.width * natural.height) / natural.width);
      getSize?.({ width: size.width, height: next.height });
    }
    if (size.height > 0) {
      next.width = Math.ceil((size.height * natural.width) / natural.height);
      getSize?.({ width: next.width, height: size.height });
    }
    setSize(next);
  });

  useEffect(() => {
    if (!address) return;
    let isWanted = true;
    naturalSize(address)
      .then((natural) => isWanted && takeSize(natural))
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
