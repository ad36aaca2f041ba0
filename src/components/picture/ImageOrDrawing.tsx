/*
 * Lays an image over a box that shows a drawing for as long as the current address equals the one
 * remembered as failed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { Drawing, type DrawingName } from '../basic/Drawing';
import { Image, type ImageProps } from './Image';

type ImageOrDrawingProps = Omit<ImageProps, 'source'> & {
  source?: { uri?: string };
  drawing: DrawingName;
};

/** A picture of a product, a crew or a post; a drawing when there is none or it can't be loaded. */
export function ImageOrDrawing({
  source,
  drawing,
  style,
  onLayout,
  onLoad,
  onError,
  ...image
}: ImageOrDrawingProps) {
  const address = source?.uri || '';
  // Holds an address instead of a flag: when the source changes after a failure, the new address
  // no longer matches, so the drawing disappears without a reset.
  const [failed, setFailed] = useState('');
  return (
    <View style={[styles.box, style]} onLayout={onLayout}>
      {address === failed && <Drawing name={drawing} size="50%" />}
      <Image
        {...image}
        source={source}
        style={StyleSheet.absoluteFill}
        onLoad={(size) => {
          setFailed('');
          onLoad?.(size);
        }}
        onError={() => {
          setFailed(address);
          onError?.();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colors.$gray10,
  },
});
