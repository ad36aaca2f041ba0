import type { CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CachedImageProps } from './CachedImage';

/**
 * Browsers cache pictures by themselves, and the library's component renders each one several
 * times.
 */
export function CachedImage({
  source,
  contentFit,
  style,
  accessibilityLabel = '',
  onLayout,
  onLoad,
  onError,
}: CachedImageProps) {
  const picture = (
    <img
      // A reused element would show the last picture until the next one has loaded.
      key={source}
      // In browsers, the app's own pictures have an address too.
      src={String(source)}
      alt={accessibilityLabel}
      loading="lazy"
      style={{ ...filling, objectFit: contentFit }}
      onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) =>
        onLoad?.({ source: { width, height } })
      }
      onError={({ currentTarget }) => {
        // Otherwise the browser shows its icon for broken images.
        currentTarget.style.visibility = 'hidden';
        onError?.();
      }}
    />
  );
  // A picture that fills its parent needs no wrapper.
  if (style === StyleSheet.absoluteFill && !onLayout) return picture;
  return (
    <View style={style} onLayout={onLayout}>
      {picture}
    </View>
  );
}

const filling: CSSProperties = {
  position: 'absolute',
  width: '100%',
  height: '100%',
  borderRadius: 'inherit',
};
