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
  /** How the zoomed picture may be moved. */
  panMode?: ResumableZoomProps['panMode'];
  /** The window's size by default. */
  width?: number;
  height?: number;
  minScale?: number;
  maxScale?: number;
  onChangeScale?: (scale: number) => void;
};

/** How many times finer than the screen an enlarged picture is loaded. */
const DETAIL = 3;

/** The room that a picture takes when all of it is shown; until it has come, all there is. */
function shownSize(place: PictureSize, { width, height }: PictureSize): PictureSize {
  if (!width || !height) return place;
  const scale = Math.min(place.width / width, place.height / height);
  return { width: width * scale, height: height * scale };
}

/** A picture to pinch, or to tap twice. Only an enlarged one can be moved. */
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
  const room = { width: width ?? window.width, height: height ?? window.height };
  // An enlarged picture is moved as far as its own edges, and no black beyond them.
  const place = resizeMode === 'contain' ? shownSize(room, size) : room;
  // Phones load a picture only as fine as its view is large.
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
  // A picture that comes after all lies above it.
  failure: { position: 'absolute', alignItems: 'center', gap: 20 },
  failureText: { ...typeScale.title, color: colors.$white },
  // Above a watermark.
  loader: { position: 'absolute', top: '40%' },
});
