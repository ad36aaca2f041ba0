import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import type { Banner } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pages } from '@/ui/basic/Pages';
import { typeScale } from '@/ui/basic/typeScale';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import { trackBannerClick, useBannerLink } from './bannerLink';

const NEXT_AFTER = 5_000;

type BannerCarouselProps = {
  /** Where it stands, in the statistics. */
  place: 'top' | 'profile';
  banners: readonly Banner[];
  width: number;
  height: number;
  /** Once this is over, the first slide is shown again. */
  isRefreshing: boolean;
  /** The same function at every drawing. */
  renderSlide: (banner: Banner, press: () => void) => ReactNode;
};

/** What is new, on slides that change by themselves while somebody can see them. */
export function BannerCarousel({
  place,
  banners,
  width,
  height,
  isRefreshing,
  renderSlide,
}: BannerCarouselProps) {
  const [reached, setReached] = useState(0);
  const { follow, pageUrl, closePage } = useBannerLink();
  const count = banners.length;
  const current = Math.max(0, Math.min(reached, count - 1));
  useImpressions(place, banners, current);

  const press = useEvent(({ title, weblink }: Banner) => {
    if (!weblink) return;
    trackBannerClick(place, title ?? '');
    follow(weblink);
  });
  // A turn draws none of them again.
  const slides = useMemo(
    () =>
      banners.map((banner) => (
        <View key={banner.id} style={{ height }}>
          {renderSlide(banner, () => press(banner))}
        </View>
      )),
    [banners, height, renderSlide],
  );
  if (count === 0) return null;
  return (
    <View testID="banners" style={{ width, height }}>
      <Pages
        isRing
        turnsAfter={NEXT_AFTER}
        isRefreshing={isRefreshing}
        count={count}
        pageWidth={width}
        current={current}
        onChange={setReached}
        renderPage={(index) => slides[index]}
      />
      <CustomText
        fontWeight="bold"
        style={styles.counter}
        props={{ pointerEvents: 'none', allowFontScaling: false }}
      >
        {current + 1}
        <CustomText fontWeight="bold" style={styles.count}>
          {` / ${count}`}
        </CustomText>
      </CustomText>
      {pageUrl !== '' && <ModalWebView uri={pageUrl} onRequestClose={closePage} />}
    </View>
  );
}

type Seen = { slide?: number; count?: number };

/** What was last seen of banners, which are drawn anew when their tab is opened again. */
const lastSeen = new WeakMap<readonly Banner[], Seen>();

/** Reports each slide that somebody sees, and the first one when the banners arrive late. */
function useImpressions(
  type: BannerCarouselProps['place'],
  banners: readonly Banner[],
  current: number,
) {
  const navigation = useNavigation();
  const seen = useRef<Seen>(lastSeen.get(banners) ?? {});
  const report = useEvent((slide: number) => {
    const last = seen.current;
    const count = banners.length;
    seen.current = { slide, count };
    lastSeen.set(banners, seen.current);
    if (!navigation.isFocused()) return;
    const tell = (banner?: Banner) =>
      trackEvent('imp_banner', { type, title: banner?.title ?? '' });
    if (slide !== last.slide) tell(banners[slide]);
    if (last.count === 0 && count > 0) tell(banners[0]);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: banners that arrive
  useEffect(() => report(current), [current, banners]);
}

const styles = StyleSheet.create({
  counter: {
    position: 'absolute',
    right: 20,
    bottom: 20,
    ...typeScale.detail,
    color: colors.$white,
  },
  count: { ...typeScale.detail, color: colors.$txt_disabled },
});
