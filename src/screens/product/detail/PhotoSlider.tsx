import { Animated, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import type { Picture } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { Logo } from '@/ui/drawing/Logo';
import { PhotoPages } from '@/ui/viewer/PhotoPages';

type PhotoSliderProps = {
  images: readonly Partial<Picture>[];
  width: number;
  isSold: boolean;
  /** The page's scroll position, negative while it is pulled down. */
  scrollY: Animated.Value;
};

/** The product's photos, stretched while the page is pulled down. */
export function PhotoSlider({ images, width, isSold, scrollY }: PhotoSliderProps) {
  const stretch = (least: number, rest: number) =>
    scrollY.interpolate({
      inputRange: [-MAX_PULL, 0],
      outputRange: [least, rest],
      extrapolate: 'clamp',
    });
  return (
    <View style={{ width, height: width }}>
      <Animated.View
        style={[
          styles.whole,
          {
            transform: [
              { translateY: stretch(-MAX_PULL / 2, 0) },
              { scale: stretch(1 + MAX_PULL / width, 1) },
            ],
          },
        ]}
      >
        <PhotoPages isVisibleWaterMark images={images} width={width} height={width}>
          {isSold && (
            <View pointerEvents="none" style={[styles.whole, styles.sold]}>
              <CustomText fontWeight="bold" style={styles.soldText}>
                {strings.trade_complete}
              </CustomText>
            </View>
          )}
          {/* `isVisibleWaterMark` is for the viewer that a tap opens. */}
          <View aria-hidden pointerEvents="none" style={styles.watermark}>
            <Logo height={24} color={colors.$white_a50} />
          </View>
        </PhotoPages>
      </Animated.View>
    </View>
  );
}

/** More than anyone can pull: `interpolate` needs an end. */
const MAX_PULL = 10_000;

const styles = StyleSheet.create({
  whole: { position: 'absolute', inset: 0 },
  sold: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.$black_a50 },
  soldText: { ...typeScale.section, color: colors.$white },
  watermark: { position: 'absolute', left: 20, bottom: 28 },
});
