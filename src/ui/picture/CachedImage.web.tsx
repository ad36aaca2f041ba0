import type { CSSProperties } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CachedImageProps } from './CachedImage';

/** Browsers keep pictures by themselves. The library's view for them draws each one several times. */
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
      // The same element would show the last picture until the next one is there.
      key={source}
      // In browsers the app's own pictures have an address, too.
      src={String(source)}
      alt={accessibilityLabel}
      loading="lazy"
      style={{ ...filling, objectFit: contentFit }}
      onLoad={({ currentTarget: { naturalWidth: width, naturalHeight: height } }) =>
        onLoad?.({ source: { width, height } })
      }
      onError={({ currentTarget }) => {
        // Else the browser draws its own mark for it.
        currentTarget.style.visibility = 'hidden';
        onError?.();
      }}
    />
  );
  // What fills its parent needs no box of its own.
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
