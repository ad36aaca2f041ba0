import { useWindowDimensions, View } from 'react-native';
import { CropZoom as CropView } from 'react-native-zoom-toolkit';
import { Image, type ImageProps } from '../picture/Image';
import { useNaturalSize } from '../picture/useNaturalSize';
import { useScaleReport } from './useScaleReport';

type CropZoomProps = Pick<ImageProps, 'isFastImage' | 'resizeMode'> & {
  source: { uri?: string };
  /** Width of the frame; the window's by default. */
  width?: number;
  height?: number;
  minScale?: number;
  maxScale?: number;
  onChangeScale?: (scale: number) => void;
  onTap?: () => void;
};

/** A picture that can be zoomed and moved within a fixed frame. */
export function CropZoom({
  source,
  isFastImage,
  resizeMode,
  width,
  height,
  minScale = 1,
  maxScale = 5,
  onChangeScale,
  onTap,
}: CropZoomProps) {
  const window = useWindowDimensions();
  const size = useNaturalSize(source.uri ?? '');
  const reportScale = useScaleReport((scale) => onChangeScale?.(scale));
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
        onUpdate={reportScale}
        onTap={onTap}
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
