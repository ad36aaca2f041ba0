import {
  type ReactNode,
  startTransition,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  type ScrollView,
  View,
} from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { useAfterRefresh } from '../motion/useAfterRefresh';
import { SideScroll } from './SideScroll';
import { unseen } from './unseen';

export type PagesProps = {
  count: number;
  /** How far one step goes. */
  pageWidth: number;
  renderPage: (index: number) => ReactNode;
  /** The page that has come to rest. */
  current: number;
  onChange: (index: number) => void;
  /** Where the pages are at this moment, also between two of them. */
  onMove?: (place: number) => void;
  /** Once this is over, the first page is shown again. */
  isRefreshing?: boolean;
  /** Behind the last page comes the first. */
  isRing?: boolean;
  /** Milliseconds after which a page gives way to the next one. */
  turnsAfter?: number;
  /** Space that lets the last page stand at the start as well; the next page is seen there. */
  spaceAfter?: number;
  spaceBefore?: number;
};

// Browsers put each page into a frame, which is as high as the highest page, and turn to its edge.
const isWeb = Platform.OS === 'web';

/** Milliseconds for which pages that a finger has moved don't turn by themselves. */
const RESPECT = 1_000;

/** Pages side by side, turned by a finger. Those that nobody has come near aren't drawn yet. */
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
  // A ring has its last page once more before the first, and the first once more behind the last.
  const extra = isRing && count > 1 ? 1 : 0;
  const slots = count + 2 * extra;
  const pageAt = (slot: number) => (slot - extra + count) % count;

  const goTo = (slot: number, animated = false) =>
    scroll.current?.scrollTo({ x: slot * pageWidth, animated });
  useAfterRefresh(isRefreshing, () => goTo(extra));
  // Another width, such as a turned phone's, leaves the page where it is, and so does another number.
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
  // The next page is ready in time; where pages don't turn by themselves it waits for a finger.
  const prepare = useEvent(() => startTransition(() => reach(current + extra)));
  const turn = useEvent(() => {
    if (Date.now() - movedAt.current > RESPECT) goTo(current + extra + 1, true);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page has its whole time
  useEffect(() => {
    if (!turnsAfter || count < 2) return;
    const preparing = setTimeout(prepare, turnsAfter / 2);
    const turning = setInterval(turn, turnsAfter);
    return () => {
      clearTimeout(preparing);
      clearInterval(turning);
    };
  }, [turnsAfter, count, current]);

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    movedAt.current = Date.now();
    const { x } = nativeEvent.contentOffset;
    onMove?.(x / pageWidth - extra);
    const slot = Math.round(x / pageWidth);
    const isAtRest = Math.abs(x - slot * pageWidth) < 1;
    // Browsers tell of the first placing too, which nobody has asked for.
    if (!isAtRest || slot !== current + extra) reach(x / pageWidth);
    if (!isAtRest || slot < 0 || slot >= slots) return;
    const page = pageAt(slot);
    if (slot !== page + extra) goTo(page + extra);
    if (page !== current) onChange(page);
  };
  return (
    <SideScroll
      ref={scroll}
      pagingEnabled
      snapToInterval={pageWidth}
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
          {...unseen(extra > 0 && slot !== current + extra)}
          // The Tab key goes on to what is drawn.
          onFocus={() => reach(slot)}
          style={[{ width: pageWidth }, isWeb && { flexGrow: 1 }]}
        >
          {reached.includes(pageAt(slot)) && renderPage(pageAt(slot))}
        </View>
      ))}
    </SideScroll>
  );
}
