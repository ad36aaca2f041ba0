// Lists that follow a finger. Several may want the same touch, and phones choose otherwise than
// browsers do, so the browser itself only scrolls by wheel.
import { system } from '../settings';
import { endDrag, isAcross, isScroll, startDrag, tellScroll } from './scrolling';
import { appResponder, isUpsideDown, isWindow, type NativeView, send, upFrom } from './views';

/** How far a finger moves, in points, before a list follows: the systems' own values. */
const SLOP = system === 'ios' ? 10 : 8;
/** The pull that refreshes a list: Android's indicator follows at half the finger's speed. */
const PULL = 128;

export type Pan = {
  /** The finger's way since the list took it. */
  move: (dx: number, dy: number) => void;
  /** With the finger's speed, in points per millisecond. */
  end: (speedX: number, speedY: number) => void;
};

const isRefresh = ({ name }: NativeView) => /Refresh/.test(name);

function fits(list: NativeView): boolean {
  const { scrollWidth, clientWidth, scrollHeight, clientHeight } = list.element;
  return isAcross(list) ? scrollWidth <= clientWidth : scrollHeight <= clientHeight;
}

/** The views around a view, or itself, in the same window. */
function around(view: NativeView | undefined): NativeView[] {
  const all = [...upFrom(view)];
  const end = all.findIndex(isWindow);
  return end < 0 ? all : all.slice(0, end);
}

/** Whether the app follows the touch itself and keeps it from this list. */
function isHeldByApp(list: NativeView): boolean {
  const held = appResponder();
  if (!held) return false;
  // Both systems stop lists within the app's view (`_shouldDisableScrollInteraction` in
  // RCTScrollViewComponentView.mm; `onInterceptTouchEvent` in JSResponderHandler.kt), only Android
  // those around it (`setJSResponder` in SurfaceMountingManager.kt). There pulling to refresh goes on
  // (`requestDisallowInterceptTouchEvent` in ReactSwipeRefreshLayout.kt).
  if (around(list.parent).includes(held.view)) return true;
  const isAround = around(held.view.parent).includes(list);
  return system === 'android' && held.isBlocking && isAround && !isRefresh(list);
}

/** On Android the outermost list is asked first. */
function androidTakes(list: NativeView, within: NativeView[], dx: number, dy: number): boolean {
  if (isRefresh(list)) {
    const rows = list.children.find(isScroll);
    const isAtTop = !rows || rows.element.scrollTop <= 0;
    return list.props.enabled !== false && isAtTop && dy > SLOP && Math.abs(dx) <= SLOP;
  }
  const across = isAcross(list);
  if (Math.abs(across ? dx : dy) <= SLOP) return false;
  // Only vertical lists leave a touch alone when there is nothing to scroll.
  if (!across && fits(list)) return false;
  // `onInterceptTouchEvent` in ReactHorizontalScrollView.java; vertical ones are Android's own.
  return !within.some(
    (inner) =>
      isScroll(inner) &&
      inner.props.nestedScrollEnabled &&
      isAcross(inner) === across &&
      (across || !fits(inner)),
  );
}

/** On iPhones the innermost list that can move this way, if only to bounce. */
function iphoneTakes(list: NativeView, dx: number, dy: number): boolean {
  const across = isAcross(list);
  const { alwaysBounceHorizontal, alwaysBounceVertical, bounces } = list.props;
  const canBounce = bounces !== false && (across ? alwaysBounceHorizontal : alwaysBounceVertical);
  return (
    Math.hypot(dx, dy) >= SLOP &&
    across === Math.abs(dx) > Math.abs(dy) &&
    (Boolean(canBounce) || !fits(list))
  );
}

/** The list that follows a finger which has moved this far from where it touched `view`. */
export function startPan(view: NativeView, dx: number, dy: number): Pan | undefined {
  if (Math.max(Math.abs(dx), Math.abs(dy)) < SLOP / 2) return undefined;
  // The innermost first.
  const lists = around(view).filter(
    (each) => isRefresh(each) || (isScroll(each) && each.props.scrollEnabled !== false),
  );
  const taker =
    system === 'ios'
      ? lists.find(
          (list) => iphoneTakes(list, dx, dy) && !isHeldByApp(list) && !list.isHeldBack?.(),
        )
      : lists.findLast(
          (list, index) => androidTakes(list, lists.slice(0, index), dx, dy) && !isHeldByApp(list),
        );
  if (!taker) return undefined;
  return isRefresh(taker) ? pullOf(taker) : panOf(taker);
}

/** Pulls a list down to refresh it. */
function pullOf(control: NativeView): Pan {
  let isFar = false;
  return {
    move: (_, dy) => {
      isFar = dy > PULL;
    },
    end: () => {
      if (isFar) send(control, 'topRefresh');
    },
  };
}

function panOf(list: NativeView): Pan {
  const { element } = list;
  const across = isAcross(list);
  const side = across ? 'scrollLeft' : 'scrollTop';
  const direction = isUpsideDown(list) ? 1 : -1;
  // The refresh control of iPhones is in the list, and is pulled as soon as that is at its top.
  const control = across ? undefined : list.children.find(isRefresh);
  const pull = control && pullOf(control);
  const wayToTop = element.scrollTop;
  // On Android a list that has reached its end moves the one around it, if the app lets it.
  const outer =
    system === 'android' && list.props.nestedScrollEnabled && !across
      ? around(list.parent).find((each) => isScroll(each) && !isAcross(each))
      : undefined;
  startDrag(list);
  // On Android the app does it itself (ScrollView.js, `_handleScrollBeginDrag`).
  if (system === 'ios' && list.props.keyboardDismissMode === 'on-drag')
    (document.activeElement as HTMLElement | null)?.blur();
  let place = element[side];
  let followed = 0;
  return {
    move: (dx, dy) => {
      const moved = across ? dx : dy;
      // Rows added above have moved the list meanwhile, or it has reached its end.
      if (Math.abs(element[side] - place) >= 1) place = element[side];
      place += direction * (moved - followed);
      followed = moved;
      element[side] = place;
      const rest = place - element[side];
      if (Math.abs(rest) >= 1) {
        if (outer) outer.element.scrollTop += rest;
        // On iPhones it bounces there, which is scrolling, too: what was pressed is let go.
        if (system === 'ios') tellScroll(list);
      }
      pull?.move(dx, dy - wayToTop);
    },
    end: (speedX, speedY) => {
      endDrag(list, direction * (across ? speedX : speedY));
      pull?.end(speedX, speedY);
    },
  };
}
