// Scrolled views. panning.ts lets fingers move them.
import type { NativeLibrary, ViewManager } from '../library';
import { insets, system } from '../settings';
import { aroundChanges, isUpsideDown, type NativeView, send, upFrom, viewAt } from './views';

export const isScroll = ({ name }: NativeView) => /ScrollView$/.test(name);
/**
 * Whether it scrolls sideways. Only Android has a view of its own for that; on iPhones React Native
 * says it by the direction in which the list bounces (ScrollView.js, `alwaysBounceHorizontal`).
 */
export const isAcross = ({ name, props }: NativeView) =>
  name === 'AndroidHorizontalScrollView' ||
  Boolean(props.alwaysBounceHorizontal && !props.alwaysBounceVertical);

// Events ------------------------------------------------------------------------------------------

/** Lists that move on by themselves, with the timer that notices their rest. */
const coasting = new Map<NativeView, ReturnType<typeof setTimeout>>();

function metrics({ element }: NativeView): object {
  const { scrollLeft: x, scrollTop: y, scrollWidth, scrollHeight } = element;
  return {
    contentOffset: { x, y },
    contentSize: { width: scrollWidth, height: scrollHeight },
    layoutMeasurement: { width: element.clientWidth, height: element.clientHeight },
    contentInset: { top: 0, right: 0, bottom: 0, left: 0 },
    zoomScale: 1,
    // On iPhones a list that scrolls asks the app for the touch (`getEventData` in ScrollEvent.kt).
    ...(system === 'android' && { responderIgnoreScroll: true }),
  };
}

function endMomentum(view: NativeView): void {
  clearTimeout(coasting.get(view));
  if (coasting.delete(view)) send(view, 'topMomentumScrollEnd', metrics(view));
}
/** Journeys click as soon as a list stands still. */
export function endAllMomentum(): void {
  for (const view of [...coasting.keys()]) endMomentum(view);
}
function coast(view: NativeView): void {
  clearTimeout(coasting.get(view));
  coasting.set(
    view,
    setTimeout(() => endMomentum(view), 100),
  );
}

export function tellScroll(view: NativeView): void {
  view.offset = { x: view.element.scrollLeft, y: view.element.scrollTop };
  send(view, 'topScroll', metrics(view));
  if (coasting.has(view)) coast(view);
}

const hasMoved = ({ element, offset = { x: 0, y: 0 } }: NativeView) =>
  element.scrollLeft !== offset.x || element.scrollTop !== offset.y;

/**
 * Tells of scrolling that the browser would report only with its next frame: on iPhones a list that
 * scrolls during a touch takes it from what was pressed.
 */
export function tellScrollBeforeTouch(touched: NativeView): void {
  for (const view of upFrom(touched)) if (isScroll(view) && hasMoved(view)) tellScroll(view);
}

export function startDrag(view: NativeView): void {
  const { element } = view;
  endMomentum(view);
  element.scrollTo({ left: element.scrollLeft, top: element.scrollTop, behavior: 'instant' });
  send(view, 'topScrollBeginDrag', metrics(view));
}

/** Lets a list go, which moves on with this speed, in points per millisecond. */
export function endDrag(view: NativeView, speed: number): void {
  send(view, 'topScrollEndDrag', metrics(view));
  const { element } = view;
  const side = isAcross(view) ? 'left' : 'top';
  const from = side === 'left' ? element.scrollLeft : element.scrollTop;
  const to = restOf(view, from, speed);
  // Android speaks of momentum even when there is none (`handlePostTouchScrolling` in
  // ReactScrollView.java).
  if (Math.abs(to - from) < 1 && system === 'ios') return;
  send(view, 'topMomentumScrollBegin', metrics(view));
  coast(view);
  if (Math.abs(to - from) >= 1) element.scrollTo({ [side]: to, behavior: 'smooth' });
}

/** How long a list moves on at its speed, in milliseconds: UIScrollView's usual deceleration. */
const COAST = 500;

/** Where a list comes to rest: anywhere, or at the next of its stops. */
function restOf(view: NativeView, from: number, speed: number): number {
  const { element, props } = view;
  const across = isAcross(view);
  const { snapToOffsets, snapToInterval } = props as {
    snapToOffsets?: number[];
    snapToInterval?: number;
  };
  const page = across ? element.clientWidth : element.clientHeight;
  const interval = snapToInterval || (props.pagingEnabled ? page : 0);
  // iPhones ignore it with offsets (`scrollViewWillEndDragging` in RCTEnhancedScrollView.mm).
  const isOneStop = props.disableIntervalMomentum && !(system === 'ios' && snapToOffsets);
  const isShort = isOneStop || (!snapToOffsets && !snapToInterval);
  if (!snapToOffsets && !interval) return from + speed * COAST;
  const goal = isShort ? from : from + speed * COAST;
  const last = (across ? element.scrollWidth : element.scrollHeight) - page;
  const count = Math.floor(last / interval + 0.01) + 1;
  const stops = snapToOffsets ?? Array.from({ length: count }, (_, index) => index * interval);
  const before = stops.findLast((stop) => stop <= goal) ?? 0;
  const after = stops.find((stop) => stop >= goal) ?? last;
  if (Math.abs(speed) > 0.1) return speed > 0 ? after : before;
  return goal - before < after - goal ? before : after;
}

document.addEventListener(
  'scroll',
  ({ target }) => {
    const view = viewAt(target as Element);
    if (view && view.element === target && isScroll(view) && hasMoved(view)) tellScroll(view);
  },
  true,
);

// A wheel counts as a short drag. It scrolls at once: a browser would go on scrolling after a jump,
// which phones don't.
document.addEventListener(
  'wheel',
  (event) => {
    event.preventDefault();
    for (const view of upFrom(viewAt(event.target as Element))) {
      const { element, props } = view;
      if (!isScroll(view) || props.scrollEnabled === false) continue;
      const { scrollLeft, scrollTop } = element;
      element.scrollBy(event.deltaX, isUpsideDown(view) ? -event.deltaY : event.deltaY);
      if (element.scrollLeft === scrollLeft && element.scrollTop === scrollTop) continue;
      if (coasting.has(view)) return;
      startDrag(view);
      endDrag(view, 0);
      return;
    }
  },
  { capture: true, passive: false },
);

// Drawing -----------------------------------------------------------------------------------------

function drawStart({ element, props }: NativeView): void {
  const contentOffset = props.contentOffset as { x: number; y: number } | null | undefined;
  const start = contentOffset && `${contentOffset.x},${contentOffset.y}`;
  if (!start || element.dataset.start === start) return;
  element.dataset.start = start;
  // Once its content is there.
  queueMicrotask(() => element.scrollTo(contentOffset.x, contentOffset.y));
}

type Steady = { minIndexForVisible: number; autoscrollToTopThreshold?: number | null };
/** Lists that stay where they are when rows above them change (`maintainVisibleContentPosition`). */
const steady = new Set<NativeView>();

/** Notes the first visible row; the function that it returns scrolls along if the row has moved. */
function holdPosition(view: NativeView): (() => void) | undefined {
  const { element, children, props } = view;
  const { minIndexForVisible, autoscrollToTopThreshold } =
    props.maintainVisibleContentPosition as Steady;
  const rows = children.find(({ name }) => !/Refresh/.test(name))?.children ?? [];
  const { scrollTop } = element;
  const anchor = rows.find(
    ({ frame }, index) =>
      index >= minIndexForVisible && frame && frame.y + frame.height > scrollTop,
  );
  if (!anchor?.frame) return undefined;
  const { y } = anchor.frame;
  return () => {
    const moved = (anchor.frame?.y ?? y) - y;
    if (!moved || !anchor.element.isConnected) return;
    element.scrollTop = scrollTop + moved;
    if (typeof autoscrollToTopThreshold === 'number' && scrollTop <= autoscrollToTopThreshold)
      element.scrollTo({ top: 0, behavior: 'smooth' });
  };
}
aroundChanges(() => {
  const held = [...steady].map(holdPosition);
  return () => {
    for (const restore of held) restore?.();
  };
});

/**
 * A jump also ends the momentum that a finger has given the list (`scrollTo` in
 * ReactScrollViewManager.kt). iPhones tell of its end even if there was none (`scrollToOffset` in
 * RCTScrollViewComponentView.mm).
 */
function scroll(view: NativeView, to: ScrollToOptions, isAnimated: boolean): void {
  view.element.scrollTo({ ...to, behavior: isAnimated ? 'smooth' : 'instant' });
  const isMoving = isAnimated || hasMoved(view);
  if (system === 'ios' && isMoving) coast(view);
  if (isAnimated) return;
  if (isMoving) tellScroll(view);
  endMomentum(view);
}

function isOnScreen({ element }: NativeView): boolean {
  const { left, right, top, bottom } = element.getBoundingClientRect();
  const isWithin = right > 0 && bottom > 0 && left < innerWidth && top < innerHeight;
  return isWithin && element.checkVisibility({ visibilityProperty: true });
}

// A tap on an iPhone's clock scrolls to the top, unless several lists on the screen allow it
// (UIScrollView's `scrollsToTop`).
document.addEventListener(
  'click',
  ({ clientY }) => {
    if (system !== 'ios' || clientY >= insets().top) return;
    const [list, ...others] = [...document.querySelectorAll('.scroll')]
      .map(viewAt)
      .filter((view) => view && view.props.scrollsToTop !== false && isOnScreen(view));
    if (list && others.length === 0) scroll(list, { top: 0 }, true);
  },
  true,
);

const heights = new WeakMap<NativeView, number>();
/** On Android the focused field stays in sight when a list becomes lower (`ScrollView.onSizeChanged`). */
function showFocused(view: NativeView): void {
  const { element, frame } = view;
  const before = heights.get(view) ?? 0;
  const height = frame?.height ?? 0;
  heights.set(view, height);
  const field = document.activeElement;
  if (system !== 'android' || height >= before || !element.contains(field)) return;
  const { bottom = 0 } = field?.getBoundingClientRect() ?? {};
  const end = bottom - element.getBoundingClientRect().top;
  if (end > height && end <= before) element.scrollTop += end - height;
}

const scrollView: ViewManager = {
  className: 'scroll',
  css: (view) => ({
    overflow:
      view.props.scrollEnabled === false
        ? 'hidden'
        : isAcross(view)
          ? 'auto hidden'
          : 'hidden auto',
  }),
  draw: (view) => {
    if (view.props.maintainVisibleContentPosition) steady.add(view);
    else steady.delete(view);
    if (view.frame) drawStart(view);
  },
  placed: (view) => {
    drawStart(view);
    showFocused(view);
  },
  arranged: drawStart,
  removed: (view) => {
    steady.delete(view);
    clearTimeout(coasting.get(view));
    coasting.delete(view);
  },
  commands: {
    scrollTo: (view, left: number, top: number, isAnimated: boolean) =>
      scroll(view, { left, top }, isAnimated),
    scrollToEnd: (view, isAnimated: boolean) => {
      const { element } = view;
      const end = isAcross(view) ? { left: element.scrollWidth } : { top: element.scrollHeight };
      scroll(view, end, isAnimated);
    },
  },
};

export const scrolling: NativeLibrary = {
  views: { RCTScrollView: scrollView, AndroidHorizontalScrollView: scrollView },
};
