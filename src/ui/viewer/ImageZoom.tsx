import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ResumableZoom, type ResumableZoomProps } from 'react-native-zoom-toolkit';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '../basic/CustomText';
import { Loader } from '../basic/Loader';
import { typeScale } from '../basic/typeScale';
import { Drawing } from '../drawing/Drawing';
import { Image, type ImageProps, type PictureSize } from '../picture/Image';
import { useScaleReport } from './useScaleReport';

type ImageZoomProps = Pick<
  ImageProps,
  'source' | 'isFastImage' | 'resizeMode' | 'accessibilityLabel'
> & {
  /** How far a zoomed picture can be moved. */
  panMode?: ResumableZoomProps['panMode'];
  /** The window's width by default. */
  width?: number;
  height?: number;
  minScale?: number;
  maxScale?: number;
  onChangeScale?: (scale: number) => void;
};

/** A zoomed picture is loaded at this multiple of the screen's resolution. */
const DETAIL = 3;

/**
 * The size of a picture that fits into the given space; the whole space until the picture has
 * loaded.
 */
function shownSize(place: PictureSize, { width, height }: PictureSize): PictureSize {
  if (!width || !height) return place;
  const scale = Math.min(place.width / width, place.height / height);
  return { width: width * scale, height: height * scale };
}

/** A picture that can be zoomed by a pinch or double tap, and moved while zoomed. */
export function ImageZoom({
  source,
  isFastImage = true,
  resizeMode = 'cover',
  accessibilityLabel,
  panMode = 'free',
  width,
  height,
  minScale = 1,
  maxScale = 5,
  onChangeScale,
}: ImageZoomProps) {
  const window = useWindowDimensions();
  const [isEnlarged, setIsEnlarged] = useState(false);
  const [state, setState] = useState<'waiting' | 'shown' | 'failed'>('waiting');
  const reportScale = useScaleReport((scale) => {
    setIsEnlarged(scale > 1);
    onChangeScale?.(scale);
  });
  const [size, setSize] = useState<PictureSize>({ width: 0, height: 0 });
  const available = { width: width ?? window.width, height: height ?? window.height };
  // Limits movement to the picture's own edges, so that no black border shows.
  const place = resizeMode === 'contain' ? shownSize(available, size) : available;
  // On phones, pictures load only at the resolution of their view.
  const detail = isEnlarged ? DETAIL : 1;
  return (
    <ResumableZoom
      minScale={minScale}
      maxScale={maxScale}
      panMode={panMode}
      panEnabled={isEnlarged}
      extendGestures
      onUpdate={reportScale}
    >
      <View style={[place, styles.place]}>
        {state === 'waiting' && <Loader style={styles.loader} />}
        {state === 'failed' && (
          <View style={styles.failure}>
            <Drawing name="storm" />
            <CustomText style={styles.failureText}>{strings.list_load_failed}</CustomText>
          </View>
        )}
        <Image
          source={source}
          isFastImage={isFastImage}
          resizeMode={resizeMode}
          accessibilityLabel={accessibilityLabel}
          onLoad={(loaded) => {
            setSize(loaded);
            setState('shown');
          }}
          onError={() => setState('failed')}
          style={{
            width: place.width * detail,
            height: place.height * detail,
            transform: [{ scale: 1 / detail }],
          }}
        />
      </View>
    </ResumableZoom>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', justifyContent: 'center' },
  // Below the picture, which may still load.
  failure: { position: 'absolute', alignItems: 'center', gap: 20 },
  failureText: { ...typeScale.title, color: colors.$white },
  // Above the watermark.
  loader: { position: 'absolute', top: '40%' },
});
