import { useWindowDimensions, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { CropZoom as CropView } from 'react-native-zoom-toolkit';
import { useEvent } from '@/foundation/useEvent';
import { Image, type ImageProps } from './Image';
import { useNaturalSize } from './useNaturalSize';

export type CropZoomProps = Pick<ImageProps, 'isFastImage' | 'resizeMode'> & {
  source: { uri?: string | null };
  /** The frame; the window's size by default. */
  width?: number;
  height?: number;
  minScale?: number;
  maxScale?: number;
  onChangeScale?: (scale: number) => void;
};

/** A picture to pinch and move inside a fixed frame. */
export function CropZoom({
  source,
  isFastImage,
  resizeMode,
  width,
  height,
  minScale = 1,
  maxScale = 5,
  onChangeScale,
}: CropZoomProps) {
  const window = useWindowDimensions();
  const size = useNaturalSize(source.uri ?? '');
  const lastScale = useSharedValue(1);
  // The zoom view keeps the first `onUpdate` that it was given.
  const changeScale = useEvent((scale: number) => onChangeScale?.(scale));
  if (!size?.width) return null;
  const frame = { width: width ?? window.width, height: height ?? window.height };
  return (
    <View style={[frame, { overflow: 'hidden' }]}>
      <CropView
        cropSize={frame}
        resolution={size}
        minScale={minScale}
        maxScale={maxScale}
        scaleMode="clamp"
        panMode="clamp"
        onUpdate={({ scale }) => {
          'worklet';
          // Comes with every frame of a gesture, on the UI thread.
          if (scale === lastScale.value) return;
          lastScale.value = scale;
          scheduleOnRN(changeScale, scale);
        }}
      >
        <Image
          source={source}
          isFastImage={isFastImage}
          resizeMode={resizeMode}
          style={{ width: '100%', height: '100%' }}
        />
      </CropView>
    </View>
  );
}
