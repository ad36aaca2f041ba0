import { useFocusEffect } from '@react-navigation/native';
import {
  type ReactNode,
  startTransition,
  useCallback,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform, View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { useScreenReader } from '@/platform/window/screenReader';
import { useAfterRefresh } from '../motion/useAfterRefresh';
import { inertWhen } from './inertWhen';
import type { ScrollView } from './ScrollView';
import { SideScroll } from './SideScroll';

export type PagesProps = {
  count: number;
  /** The width of one page. */
  pageWidth: number;
  renderPage: (index: number) => ReactNode;
  /** The page at which scrolling has stopped. */
  current: number;
  onChange: (index: number) => void;
  /** Called while scrolling with the fractional page position. */
  onMove?: (place: number) => void;
  /** When this turns false, the first page is shown again. */
  isRefreshing?: boolean;
  /** After the last page follows the first. */
  isRing?: boolean;
  /**
   * Turns to the next page automatically after so many milliseconds, while the screen is focused and
   * no screen reader is on.
   */
  turnsAfter?: number;
  /** Space after the last page; elsewhere the next page shows there. */
  spaceAfter?: number;
  spaceBefore?: number;
};

// In browsers, pages are wrapped in elements as high as the highest page, for scroll snapping.
const isWeb = Platform.OS === 'web';

/** Points between a page and where it comes to rest: Android only scrolls by whole pixels. */
const ROUNDING = 2;
/** Milliseconds without automatic turning after a swipe. */
const PAUSE_AFTER_SWIPE = 1_000;

/** A horizontal pager. Pages are mounted when the user comes near them. */
export function Pages({
  count,
  pageWidth,
  renderPage,
  current,
  onChange,
  onMove,
  isRefreshing = false,
  isRing = false,
  turnsAfter,
  spaceAfter = 0,
  spaceBefore = 0,
}: PagesProps) {
  const scroll = useRef<ScrollView>(null);
  const movedAt = useRef(0);
  // A ring repeats its last page before the first, and the first after the last.
  const extra = isRing && count > 1 ? 1 : 0;
  const slots = count + 2 * extra;
  const pageAt = (slot: number) => (slot - extra + count) % count;

  const goTo = (slot: number, animated = false) =>
    scroll.current?.scrollTo({ x: slot * pageWidth, animated });
  useAfterRefresh(isRefreshing, () => goTo(extra));
  // Keeps the current page when the width or the number of pages changes.
  // biome-ignore lint/correctness/useExhaustiveDependencies: fingers do the rest
  useLayoutEffect(() => {
    if (current + extra > 0 || movedAt.current > 0) goTo(current + extra);
  }, [pageWidth, extra, count]);

  const [reached, setReached] = useState<readonly number[]>(spaceAfter > 0 ? [0, 1] : [0]);
  const reach = (place: number) => {
    const slot = Math.floor(place);
    const near = [slot - 1, slot, slot + 1, Math.ceil(place) + 1]
      .filter((each) => each >= 0 && each < slots)
      .map(pageAt);
    setReached((last) => {
      const more = near.filter((page) => !last.includes(page));
      return more.length > 0 ? [...last, ...more] : last;
    });
  };
  // Mounts the next page in advance; without automatic turning, only once the user touches the
  // pager.
  const prepare = useEvent(() => startTransition(() => reach(current + extra)));
  const turn = useEvent(() => {
    if (performance.now() - movedAt.current > PAUSE_AFTER_SWIPE) goTo(current + extra + 1, true);
  });

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    movedAt.current = performance.now();
    const { x } = nativeEvent.contentOffset;
    onMove?.(x / pageWidth - extra);
    const slot = Math.round(x / pageWidth);
    const isAtRest = Math.abs(x - slot * pageWidth) < ROUNDING;
    // Browsers also report the initial scroll position, which isn't a swipe.
    if (!isAtRest || slot !== current + extra) reach(x / pageWidth);
    if (!isAtRest || slot < 0 || slot >= slots) return;
    const page = pageAt(slot);
    if (slot !== page + extra) goTo(page + extra);
    if (page !== current) onChange(page);
  };
  return (
    <>
      {turnsAfter && count > 1 && (
        // The key restarts it, so that each page is shown for the whole time.
        <PageTimer key={current} after={turnsAfter} onPrepare={prepare} onTurn={turn} />
      )}
      <SideScroll
        ref={scroll}
        pagingEnabled
        // A fast swipe, too, turns one page only.
        disableIntervalMomentum
        // On Android an interval is rounded, which adds up over many pages. iPhones skip pages with
        // offsets.
        {...(Platform.OS === 'ios'
          ? { snapToInterval: pageWidth }
          : { snapToOffsets: Array.from({ length: slots }, (_, slot) => slot * pageWidth) })}
        decelerationRate="fast"
        bounces={extra === 0}
        scrollEnabled={isWeb || count > 1}
        scrollEventThrottle={16}
        style={isWeb && ({ scrollPaddingLeft: spaceBefore } as object)}
        contentOffset={{ x: extra * pageWidth, y: 0 }}
        contentContainerStyle={{ paddingLeft: spaceBefore, paddingRight: spaceAfter }}
        onTouchStart={() => reach(current + extra)}
        onScroll={follow}
        onMomentumScrollEnd={follow}
      >
        {Array.from({ length: slots }, (_, slot) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a page is known by its place alone
            key={slot}
            {...inertWhen(extra > 0 && slot !== current + extra)}
            // The Tab key can only reach mounted pages.
            onFocus={() => reach(slot)}
            style={[{ width: pageWidth }, isWeb && { flexGrow: 1 }]}
          >
            {reached.includes(pageAt(slot)) && renderPage(pageAt(slot))}
          </View>
        ))}
      </SideScroll>
    </>
  );
}

type PageTimerProps = { after: number; onPrepare: () => void; onTurn: () => void };

/** A component of its own, so that a change of focus doesn't render the pages again. */
function PageTimer({ after, onPrepare, onTurn }: PageTimerProps) {
  const isReadOut = useScreenReader();
  useFocusEffect(
    useCallback(() => {
      if (isReadOut) return;
      const preparing = setTimeout(onPrepare, after / 2);
      const turning = setInterval(onTurn, after);
      return () => {
        clearTimeout(preparing);
        clearInterval(turning);
      };
    }, [after, isReadOut, onPrepare, onTurn]),
  );
  return null;
}
