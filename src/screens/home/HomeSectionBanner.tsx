import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Carousel, type CarouselRef } from 'react-native-reanimated-carousel';
import type { Banner } from '@/api/types';
import { trackBannerClick, useBannerLink } from '@/components/banner/bannerLink';
import { CustomText } from '@/components/basic/CustomText';
import { typeScale } from '@/components/basic/typeScale';
import { ModalWebView } from '@/components/webview/ModalWebView';
import { colors } from '@/foundation/colors';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import { HomeBannerListItem } from './HomeBannerListItem';
import { useAfterRefresh } from './useAfterRefresh';

/** Of the width. */
export const BANNER_HEIGHT = 0.48;
const NEXT_AFTER = 5_000;

type HomeSectionBannerProps = {
  isRefreshing: boolean;
  homeBannerList: readonly Banner[];
  /** Stretch the banner when the list is pulled down. */
  thumbnailTranslateY: Animated.AnimatedInterpolation<number>;
  thumbnailScale: Animated.AnimatedInterpolation<number>;
};

/** What is new, on slides that change by themselves while somebody can see them. */
export function HomeSectionBanner({
  isRefreshing,
  homeBannerList,
  thumbnailTranslateY,
  thumbnailScale,
}: HomeSectionBannerProps) {
  const width = Math.ceil(useWindowDimensions().width);
  const carousel = useRef<CarouselRef>(null);
  const isFocused = useIsFocused();
  const [current, setCurrent] = useState(0);
  const { follow, pageUrl, closePage } = useBannerLink();
  useAfterRefresh(isRefreshing, () => carousel.current?.scrollTo({ index: 0, animated: false }));
  useImpressions(homeBannerList, current, isFocused);

  if (homeBannerList.length === 0) return null;
  const press = ({ title = '', weblink }: Banner) => {
    if (!weblink) return;
    trackBannerClick('top', title);
    follow(weblink);
  };
  const size = { width, height: width * BANNER_HEIGHT };
  return (
    <View>
      <Animated.View
        style={[
          styles.frame,
          size,
          { transform: [{ translateY: thumbnailTranslateY }, { scale: thumbnailScale }] },
        ]}
      >
        <Carousel
          ref={carousel}
          data={[...homeBannerList]}
          keyExtractor={({ id }) => String(id)}
          defaultIndex={current}
          loop
          autoplay={isFocused && homeBannerList.length > 1}
          autoplayInterval={NEXT_AFTER}
          itemSize={width}
          scrollEnabled={homeBannerList.length > 1}
          style={size}
          onConfigurePanGesture={(gesture) => {
            // Up and down belongs to the list around it.
            gesture.activeOffsetX([-10, 10]).failOffsetY([-10, 10]);
            gesture.config.touchAction = 'pan-y';
          }}
          onSnapToItem={setCurrent}
          renderItem={({ item }) => <HomeBannerListItem data={item} handlePressBtnBanner={press} />}
        />
        <CustomText
          fontWeight="bold"
          style={styles.counter}
          props={{ pointerEvents: 'none', allowFontScaling: false }}
        >
          {Math.min(current, homeBannerList.length - 1) + 1}
          <CustomText fontWeight="bold" style={styles.count}>
            {` / ${homeBannerList.length}`}
          </CustomText>
        </CustomText>
      </Animated.View>
      {pageUrl !== '' && <ModalWebView uri={pageUrl} onRequestClose={closePage} />}
    </View>
  );
}

/** Reports each slide that somebody sees, and the first one when the banners arrive late. */
function useImpressions(banners: readonly Banner[], current: number, isFocused: boolean) {
  const seen = useRef<{ slide?: number; count?: number }>({});
  const report = useEvent((slide: number, count: number) => {
    const last = seen.current;
    seen.current = { slide, count };
    if (!isFocused) return;
    const tell = (title = '') => trackEvent('imp_banner', { type: 'top', title });
    if (slide !== last.slide) tell(banners[slide]?.title);
    if (last.count === 0 && count > 0) tell(banners[0]?.title);
  });
  useEffect(() => report(current, banners.length), [current, banners.length]);
}

const styles = StyleSheet.create({
  frame: { backgroundColor: colors.$white, overflow: 'hidden' },
  counter: {
    position: 'absolute',
    right: 20,
    bottom: 20,
    fontSize: 12,
    lineHeight: 16,
    color: colors.$white,
  },
  count: { ...typeScale.detail, color: colors.$txt_disabled },
});
