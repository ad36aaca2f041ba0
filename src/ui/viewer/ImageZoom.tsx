import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ResumableZoom, type ResumableZoomProps } from 'react-native-zoom-toolkit';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '../basic/CustomText';
import { Loader } from '../basic/Loader';
import { typeScale } from '../basic/typeScale';
import { Drawing } from '../drawing/Drawing';
import { Image, type ImageProps } from '../picture/Image';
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
  const place = { width: width ?? window.width, height: height ?? window.height };
  // Phones load a picture only as fine as its view is large.
  const detail = isEnlarged ? DETAIL : 1;
  return (
    <ResumableZoom
      minScale={minScale}
      maxScale={maxScale}
      panMode={panMode}
      panEnabled={isEnlarged}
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
          onLoad={() => setState('shown')}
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
