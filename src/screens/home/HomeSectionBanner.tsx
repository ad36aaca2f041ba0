import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { BannerCarousel } from '@/components/banner/BannerCarousel';
import { colors } from '@/foundation/colors';
import type { Banner } from '@/records';
import { HomeBannerListItem } from './HomeBannerListItem';

/** Relative to its width. */
export const BANNER_HEIGHT = 0.48;

type HomeSectionBannerProps = {
  isRefreshing: boolean;
  homeBannerList: readonly Banner[];
  /** Stretches the banner while the list is pulled down. */
  thumbnailTranslateY: Animated.AnimatedInterpolation<number>;
  thumbnailScale: Animated.AnimatedInterpolation<number>;
};

export function HomeSectionBanner({
  isRefreshing,
  homeBannerList,
  thumbnailTranslateY,
  thumbnailScale,
}: HomeSectionBannerProps) {
  const width = Math.ceil(useWindowDimensions().width);
  return (
    <Animated.View
      style={[
        styles.frame,
        { transform: [{ translateY: thumbnailTranslateY }, { scale: thumbnailScale }] },
      ]}
    >
      <BannerCarousel
        place="top"
        isRefreshing={isRefreshing}
        banners={homeBannerList}
        width={width}
        height={width * BANNER_HEIGHT}
        renderSlide={renderSlide}
      />
    </Animated.View>
  );
}

const renderSlide = (banner: Banner, press: () => void) => (
  <HomeBannerListItem data={banner} handlePressBtnBanner={press} />
);

const styles = StyleSheet.create({
  frame: { backgroundColor: colors.$white, overflow: 'hidden' },
});
