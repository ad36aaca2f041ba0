import { useRef, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import type { Picture } from '@/api/types';
import { CustomText } from '@/components/basic/CustomText';
import { Image } from '@/components/basic/Image';
import { Logo } from '@/components/basic/Logo';
import { labels } from '@/components/basic/labels';
import { Pages } from '@/components/basic/Pages';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { ModalImageViewer } from '@/components/viewer/ModalImageViewer';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { strings } from '@/foundation/strings';

type PhotoSliderProps = {
  images: readonly Partial<Picture>[];
  width: number;
  isSold: boolean;
  /** How far the page is scrolled; below 0 it is pulled down. */
  scrollY: Animated.Value;
};

/** The product's photos. A page that is pulled down stretches them. */
export function PhotoSlider({ images, width, isSold, scrollY }: PhotoSliderProps) {
  const [index, setIndex] = useState(0);
  const [isOpen, setIsOpen] = useState(false);
  const progress = useRef(new Animated.Value(0)).current;
  const count = images.length;
  const current = Math.min(index, count - 1);
  const track = width - 40;
  const done = progress.interpolate({
    inputRange: [0, Math.max(1, count - 1)],
    outputRange: [track / count - track, 0],
    extrapolate: 'clamp',
  });
  const pulled = (least: number, rest: number) =>
    scrollY.interpolate({
      inputRange: [-FURTHEST, 0],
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
              { translateY: pulled(-FURTHEST / 2, 0) },
              { scale: pulled(1 + FURTHEST / width, 1) },
            ],
          },
        ]}
      >
        <Pages
          count={count}
          pageWidth={width}
          current={current}
          onChange={setIndex}
          onMove={(place) => progress.setValue(place)}
          renderPage={(page) => (
            <Pressable
              answer="none"
              accessibilityRole="button"
              accessibilityLabel={`${labels.photo} ${page + 1}/${count}`}
              onPress={() => setIsOpen(true)}
            >
              {/* As the card showed it, until the larger copy is there. */}
              {page === 0 && <Photo url={images[0]?.url} size={300} width={width} />}
              <View style={page === 0 && styles.whole}>
                <Photo url={images[page]?.url} size={900} width={width} />
              </View>
            </Pressable>
          )}
        />
        {isSold && (
          <View pointerEvents="none" style={[styles.whole, styles.sold]}>
            <CustomText fontWeight="bold" style={styles.soldText}>
              {strings.trade_complete}
            </CustomText>
          </View>
        )}
        <View pointerEvents="none" style={styles.watermark}>
          <Logo height={24} color={colors.$white_a50} />
        </View>
        {count > 1 && (
          <View pointerEvents="none" style={styles.track}>
            <Animated.View style={[styles.done, { transform: [{ translateX: done }] }]} />
          </View>
        )}
      </Animated.View>
      {isOpen && (
        <ModalImageViewer
          isVisibleWaterMark
          images={images.map(({ url = '' }) => ({ uri: url }))}
          imageIndex={current}
          onRequestClose={() => setIsOpen(false)}
        />
      )}
    </View>
  );
}

const Photo = ({ url, size, width }: { url?: string; size: 300 | 900; width: number }) => (
  <Image source={{ uri: getThumbnailUrl(url, size) }} style={{ width, height: width }} />
);

const FURTHEST = 10_000;

const styles = StyleSheet.create({
  whole: { position: 'absolute', inset: 0 },
  sold: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.$black_a50 },
  soldText: { ...typeScale.section, color: colors.$white },
  watermark: { position: 'absolute', left: 20, bottom: 28 },
  track: {
    position: 'absolute',
    left: 20,
    right: 20,
    bottom: 16,
    height: 2,
    overflow: 'hidden',
    backgroundColor: colors.$white_a50,
  },
  done: { width: '100%', height: '100%', backgroundColor: colors.$black },
});
