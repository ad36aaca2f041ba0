// Scrolled views, and the controls that reload a list when it is pulled down.
import type { NativeLibrary, ViewManager } from '../library';
import { aroundChanges, type NativeView, send, upFrom, viewAt } from './views';

const isScroll = ({ name }: NativeView) => /ScrollView$/.test(name);
/** iPhones only know it by how a list bounces. */
const isAcross = ({ name, props }: NativeView) =>
  name === 'AndroidHorizontalScrollView' ||
  Boolean(props.alwaysBounceHorizontal && !props.alwaysBounceVertical);

// Events ------------------------------------------------------------------------------------------

/** Only fingers and wheels give a list its momentum. */
let movedAt = Number.NEGATIVE_INFINITY;
for (const type of ['wheel', 'touchmove']) {
  const note = () => {
    movedAt = performance.now();
  };
  document.addEventListener(type, note, { capture: true, passive: true });
}

/** Lists that a finger has set in motion, with the timer that notices their rest. */
const moving = new Map<NativeView, ReturnType<typeof setTimeout>>();

function tellScroll(view: NativeView): void {
  const { element } = view;
  const { scrollLeft: x, scrollTop: y, scrollWidth, scrollHeight } = element;
  view.offset = { x, y };
  const details = {
    contentOffset: { x, y },
    contentSize: { width: scrollWidth, height: scrollHeight },
    layoutMeasurement: { width: element.clientWidth, height: element.clientHeight },
    contentInset: { top: 0, right: 0, bottom: 0, left: 0 },
    zoomScale: 1,
    responderIgnoreScroll: true,
  };
  const timer = moving.get(view);
  if (timer === undefined && performance.now() - movedAt > 200) {
    send(view, 'topScroll', details);
    return;
  }
  if (timer === undefined) send(view, 'topScrollBeginDrag', details);
  send(view, 'topScroll', details);
  clearTimeout(timer);
  const rest = () => {
    moving.delete(view);
    send(view, 'topScrollEndDrag', details);
    send(view, 'topMomentumScrollEnd', details);
  };
  moving.set(view, setTimeout(rest, 100));
}
document.addEventListener(
  'scroll',
  ({ target }) => {
    const view = viewAt(target as Element);
    if (view && view.element === target && isScroll(view)) tellScroll(view);
  },
  true,
);

// Inverted lists are drawn upside down: a wheel would turn them the wrong way.
document.addEventListener(
  'wheel',
  (event) => {
    for (const view of upFrom(viewAt(event.target as Element))) {
      const { element } = view;
      if (!isScroll(view) || !/scaleY\(-1\)|scale\(-1\)/.test(element.style.transform)) continue;
      event.preventDefault();
      element.scrollBy(0, -event.deltaY);
      return;
    }
  },
  { capture: true, passive: false },
);

// Drawing -----------------------------------------------------------------------------------------

/** Where a list starts, and where it comes to rest. */
function drawStops(view: NativeView): void {
  const { element, props } = view;
  const { contentOffset, snapToInterval } = props as {
    contentOffset?: { x: number; y: number } | null;
    snapToInterval?: number;
  };
  const start = contentOffset && `${contentOffset.x},${contentOffset.y}`;
  if (start && element.dataset.start !== start) {
    element.dataset.start = start;
    // Once its content is there.
    queueMicrotask(() => element.scrollTo(contentOffset.x, contentOffset.y));
  }
  const across = isAcross(view);
  let stops = props.snapToOffsets as number[] | undefined;
  if (!stops && snapToInterval) {
    const size = across ? element.scrollWidth : element.scrollHeight;
    const count = Math.ceil(size / snapToInterval);
    stops = Array.from({ length: count }, (_, index) => index * snapToInterval);
  }
  if (!stops || element.dataset.stops === String(stops)) return;
  element.dataset.stops = String(stops);
  element.querySelector(':scope > .stops')?.remove();
  const marks = document.createElement('div');
  marks.className = 'stops';
  marks.innerHTML = stops
    .map((stop) => `<i style="${across ? 'left' : 'top'}:${stop}px"></i>`)
    .join('');
  element.prepend(marks);
  element.style.scrollSnapType = `${across ? 'x' : 'y'} mandatory`;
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
 * On Android a list within another that scrolls the same way leaves it every swipe, unless it has
 * `nestedScrollEnabled` (ReactHorizontalScrollView.java, `onInterceptTouchEvent`).
 */
const isStuck = (view: NativeView) =>
  view.name === 'AndroidHorizontalScrollView' &&
  !view.props.nestedScrollEnabled &&
  [...upFrom(view.parent)].some(
    ({ name, props }) => name === view.name && props.scrollEnabled !== false,
  );

/** In milliseconds. */
const LONGEST_MOMENTUM = 4_000;
/**
 * A jump ends the momentum that a finger has given a list (ReactScrollViewManager.kt, 233). A browser
 * would go on from the new place, unless the list is drawn anew.
 */
function scroll(view: NativeView, to: ScrollToOptions, isAnimated: boolean): void {
  const { element } = view;
  if (!isAnimated && performance.now() - movedAt < LONGEST_MOMENTUM) {
    element.style.display = 'none';
    element.getBoundingClientRect();
    element.style.display = '';
  }
  element.scrollTo({ ...to, behavior: isAnimated ? 'smooth' : 'instant' });
}

const scrollView: ViewManager = {
  className: 'scroll',
  css: (view) => ({
    overflow:
      view.props.scrollEnabled === false || isStuck(view)
        ? 'hidden'
        : isAcross(view)
          ? 'auto hidden'
          : 'hidden auto',
  }),
  draw: (view) => {
    if (view.props.maintainVisibleContentPosition) steady.add(view);
    else steady.delete(view);
    if (view.frame) drawStops(view);
  },
  placed: drawStops,
  arranged: drawStops,
  removed: (view) => {
    steady.delete(view);
    clearTimeout(moving.get(view));
    moving.delete(view);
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

// Pulling down -------------------------------------------------------------------------------------

/** The control of the list under a finger, if that stands at its start. */
function controlAt(element: Element): NativeView | undefined {
  for (const view of upFrom(viewAt(element))) {
    if (!isScroll(view) || isAcross(view) || view.props.scrollEnabled === false) continue;
    if (view.element.scrollTop > 0) return undefined;
    // On Android it is around the list, on iPhones in it.
    const control = [...view.children, view.parent].find((near) =>
      /Refresh/.test(near?.name ?? ''),
    );
    if (control) return control.props.enabled === false ? undefined : control;
  }
  return undefined;
}

let pull: { control: NativeView; x: number; y: number; isFar: boolean } | undefined;
const watch = { capture: true, passive: true };
document.addEventListener(
  'touchstart',
  ({ touches, target }) => {
    const [touch] = touches;
    const control = touches.length === 1 ? controlAt(target as Element) : undefined;
    pull =
      control && touch ? { control, x: touch.clientX, y: touch.clientY, isFar: false } : undefined;
  },
  watch,
);
document.addEventListener(
  'touchmove',
  ({ touches: [touch] }) => {
    if (pull && touch)
      pull.isFar = touch.clientY - pull.y > 80 && Math.abs(touch.clientX - pull.x) < 80;
  },
  watch,
);
document.addEventListener(
  'touchend',
  () => {
    if (pull?.isFar) send(pull.control, 'topRefresh');
    pull = undefined;
  },
  watch,
);

export const scrolling: NativeLibrary = {
  views: { RCTScrollView: scrollView, AndroidHorizontalScrollView: scrollView },
};
