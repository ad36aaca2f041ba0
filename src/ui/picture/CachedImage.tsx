import { Image, type ImageProps } from 'expo-image';
import type { JSXElementConstructor } from 'react';
import type { PictureSize } from './Image';

export type CachedImageProps = Pick<
  ImageProps,
  | 'accessibilityLabel'
  | 'autoplay'
  | 'contentFit'
  | 'enforceEarlyResizing'
  | 'onLayout'
  | 'onLoadStart'
  | 'recyclingKey'
  | 'style'
> & {
  source: string | number;
  onLoad?: (event: { source: PictureSize }) => void;
  onError?: () => void;
};

export const CachedImage: JSXElementConstructor<CachedImageProps> = Image;
