import type { ImageContentFit } from 'expo-image';
import { useEffect, useState } from 'react';
import {
  type ImageStyle,
  type LayoutChangeEvent,
  Image as PlainImage,
  type ImageProps as PlainImageProps,
  Platform,
  type StyleProp,
  View,
} from 'react-native';
import { CachedImage } from './CachedImage';
import { pictureRetry } from './pictureRetry';

/** One of the app's own pictures, or an object with an address or local path. */
export type PictureSource = number | { uri?: string };
export type ResizeMode = 'cover' | 'contain' | 'stretch' | 'center';
export type PictureSize = { width: number; height: number };

export type ImageProps = {
  source?: PictureSource;
  /** Uses the caching component. React Native's own supports `capInsets`. */
  isFastImage?: boolean;
  style?: StyleProp<ImageStyle>;
  resizeMode?: ResizeMode;
  resizeMethod?: PlainImageProps['resizeMethod'];
  capInsets?: PlainImageProps['capInsets'];
  /**
   * For copies of pictures from anywhere (`copyForeignPicture`): phones reduce them while decoding, and
   * show GIFs still. Needs the resize mode "contain".
   */
  isForeign?: boolean;
  onLayout?: (event: LayoutChangeEvent) => void;
  onLoadStart?: () => void;
  /** Called with the picture's size, on Android that of the reduced copy that it has loaded. */
  onLoad?: (size: PictureSize) => void;
  onError?: () => void;
  accessibilityLabel?: string;
};

const contentFits: Record<ResizeMode, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
};

/**
 * The app's image component; use it for every picture. Failed loads are retried a limited number of
 * times.
 */
export function Image({
  source,
  isFastImage = true,
  style,
  resizeMode = 'cover',
  resizeMethod = 'auto',
  capInsets,
  isForeign = false,
  onLayout,
  onLoadStart,
  onLoad,
  onError,
  accessibilityLabel,
}: ImageProps) {
  const address = typeof source === 'object' ? source.uri || '' : undefined;
  const [round, setRound] = useState(0);
  const [retry] = useState(() => pictureRetry(() => setRound((last) => last + 1)));

  // biome-ignore lint/correctness/useExhaustiveDependencies: another address restarts the count of failures
  useEffect(() => retry.reset, [address, retry]);

  if (!source || address === '') return <View style={style} onLayout={onLayout} />;

  const loaded = (size: PictureSize) => {
    retry.reset();
    onLoad?.({ width: size.width, height: size.height });
  };
  const failed = () => {
    if (address) retry.failed();
    onError?.();
  };
  const shared = { onLayout, onLoadStart, accessibilityLabel, onError: failed };

  // On Android the caching component decodes moving pictures whole, even frames beyond their size.
  if (isFastImage && !(isForeign && Platform.OS === 'android')) {
    return (
      <CachedImage
        // A new key remounts the component, which loads the picture again.
        key={round}
        {...shared}
        source={address ?? (source as number)}
        // Clears a reused row's last picture while the new one loads.
        recyclingKey={address}
        style={style}
        contentFit={contentFits[resizeMode]}
        enforceEarlyResizing={isForeign}
        autoplay={!isForeign}
        onLoad={(event) => loaded(event.source)}
      />
    );
  }
  return (
    <PlainImage
      key={round}
      {...shared}
      source={typeof source === 'object' ? { uri: address } : source}
      style={style}
      resizeMode={resizeMode}
      resizeMethod={isForeign ? 'resize' : resizeMethod}
      capInsets={capInsets}
      onLoad={({ nativeEvent }) => loaded(plainSize(nativeEvent))}
    />
  );
}

/** In browsers the event contains the image element instead of the size. */
function plainSize(event: { source?: PictureSize; target?: unknown }): PictureSize {
  if (event.source) return event.source;
  const { naturalWidth = 0, naturalHeight = 0 } = (event.target ?? {}) as Partial<HTMLImageElement>;
  return { width: naturalWidth, height: naturalHeight };
}
