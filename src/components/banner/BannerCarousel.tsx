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
  /** Name of the place in the statistics. */
  place: 'top' | 'profile';
  banners: readonly Banner[];
  width: number;
  height: number;
  /** When this turns false, the first slide is shown again. */
  isRefreshing: boolean;
  /** Pass a stable function: the slides are memoised. */
  renderSlide: (banner: Banner, press: () => void) => ReactNode;
};

/** Banners as slides that advance automatically while the screen is focused. */
export function BannerCarousel({
  place,
  banners,
  width,
  height,
  isRefreshing,
  renderSlide,
}: BannerCarouselProps) {
  const [reached, setReached] = useState(0);
  const { openLink, pageUrl, closePage } = useBannerLink();
  const count = banners.length;
  const current = Math.max(0, Math.min(reached, count - 1));
  useImpressions(place, banners, current);

  const press = useEvent(({ title, weblink }: Banner) => {
    if (!weblink) return;
    trackBannerClick(place, title ?? '');
    openLink(weblink);
  });
  // Memoised, so that changing the slide or leaving the screen doesn't re-render them.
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
      <View pointerEvents="none" style={[styles.counter, place === 'profile' && styles.low]}>
        <CustomText fontWeight="bold" style={styles.current} props={{ allowFontScaling: false }}>
          {current + 1}
          <CustomText fontWeight="bold" style={styles.count}>
            {` / ${count}`}
          </CustomText>
        </CustomText>
      </View>
      {pageUrl !== '' && <ModalWebView uri={pageUrl} onRequestClose={closePage} />}
    </View>
  );
}

type Seen = { slide?: number; count?: number };

/**
 * The last reported slide of each banner list: the carousel remounts when its tab is opened again.
 */
const lastSeen = new WeakMap<readonly Banner[], Seen>();

/**
 * Tracks an impression of each slide that is shown, and of the first one when the banners load
 * after the carousel has mounted.
 */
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
    const trackImpression = (banner?: Banner) =>
      trackEvent('imp_banner', { type, title: banner?.title ?? '' });
    if (slide !== last.slide) trackImpression(banners[slide]);
    if (last.count === 0 && count > 0) trackImpression(banners[0]);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: also when the banners have loaded
  useEffect(() => report(current), [current, banners]);
}

const styles = StyleSheet.create({
  counter: { position: 'absolute', right: 20, bottom: 20 },
  // Beside the slide's last line.
  low: { bottom: 12 },
  current: { ...typeScale.detail, color: colors.$white },
  count: { ...typeScale.detail, color: colors.$txt_disabled },
});
