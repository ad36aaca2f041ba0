import { useLayoutEffect } from 'react';
import { type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { Image, type ImageProps, type PictureSize } from '@/ui/picture/Image';
import { useNaturalSize } from '@/ui/picture/useNaturalSize';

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
  const natural = useNaturalSize(address);
  const given = StyleSheet.flatten(style) ?? {};
  const width = points(given.width);
  const height = points(given.height);
  const size = { width, height };
  if (natural && width > 0) size.height = Math.ceil((width * natural.height) / natural.width);
  if (natural && height > 0) size.width = Math.ceil((height * natural.width) / natural.height);

  const report = useEvent(() => {
    if (width > 0) getSize?.({ width, height: size.height });
    if (height > 0) getSize?.({ width: size.width, height });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a foldable phone changes the given size
  useLayoutEffect(() => {
    if (natural) report();
  }, [natural, width, height]);

  if (!address || size.width <= 0 || size.height <= 0) return null;
  return (
    <Image {...image} isFastImage source={source} style={[style, size]} resizeMethod="resize" />
  );
}
