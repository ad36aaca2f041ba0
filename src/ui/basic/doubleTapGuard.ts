import type { NavigationState, PartialState } from '@react-navigation/native';
import { useLayoutEffect, useRef } from 'react';
import { type GestureResponderEvent, Platform } from 'react-native';
import { navigationRef, onNavigation } from '@/navigation/handle';

// A double tap presses one thing only, whatever its second tap hits. `GestureRoot` notes each tap here,
// and whatever can be pressed asks by `asPress` whether to ignore it:
// - the second tap of a double tap, soon after a press of the same control or at the same place;
// - a tap near the last one, soon after a screen or window has opened or closed. That may happen later
//   than the press that has caused it;
// - each tap, soon after something has opened or changed by itself: it was meant for what was there.
// Lists get all touches, so that they can be scrolled at once.

/** Taps that are farther apart (in points) are not a double tap. */
const NEAR = 44;
/** Taps that are closer to each other (in points) are meant for the same control. */
const SAME = 20;
/** A touch that ends farther (in points) from where it began is a swipe. */
const SWIPED = 15;
/** Maximum time between the taps of a double tap, in milliseconds. */
const QUICK = 500;
/** While a phone slides a screen in, the one below still receives taps, at any place. */
const SLIDE = Platform.OS === 'web' ? 0 : 400;
/** How long it takes to notice what has appeared by itself and to hold the finger back. */
const NOTICING = 400;

type Tap = {
  x: number;
  y: number;
  /** When the finger touched, however late the app hears of it. */
  time: number;
  /** The phone's number for the finger. */
  identifier?: string | number;
  /** The browser has counted the clicks: this isn't the second one of a double click. */
  isSingle?: boolean;
  /** It was meant for something that has closed or is covered by now. */
  isStray?: boolean;
};

const never: Tap = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
let last = never;
/** The latest one of each finger. */
const taps = new Map<Tap['identifier'], Tap>();
/** The last one that has pressed something, and what. */
let pressed = { tap: never, control: undefined as unknown };

/** Until when taps near the last one are ignored, and those at any place. */
let nearIgnoredUntil = never.time;
let allIgnoredUntil = never.time;
let openedAt = never.time;
let changedAt = never.time;

const ignoreAllFor = (time: number) => {
  allIgnoredUntil = Math.max(allIgnoredUntil, openedAt + time);
};
const distance = (one: Tap, other: Tap) => Math.hypot(one.x - other.x, one.y - other.y);

/** Call it for each tap, before anything is pressed. */
export function noteTap(tap: Tap): Tap {
  const isSoon =
    tap.time < allIgnoredUntil || (distance(tap, last) < NEAR && tap.time < nearIgnoredUntil);
  last = { ...tap, isStray: isSoon && !tap.isSingle };
  taps.set(tap.identifier, last);
  return last;
}

/**
 * Whether the second tap of a double tap counts, too. `true` is for what people press several times in a
 * row: it counts if both taps have hit this control. `'afterOther'` is for a control that the first tap
 * has shown, or brought here, for just that.
 */
export type AcceptsSecondTap = boolean | 'afterOther';

/** Whether a press counts. Keys and screen readers press without a tap, and always count. */
export function isMeant(
  { currentTarget: control, nativeEvent }: GestureResponderEvent,
  acceptsSecondTap: AcceptsSecondTap = false,
): boolean {
  // react-native-web reports some keys by the browser's own event, which has no `nativeEvent`.
  const { detail, identifier, pageX, pageY, touches } = (nativeEvent ?? {}) as Partial<
    GestureResponderEvent['nativeEvent'] & MouseEvent
  >;
  // Only fingers have `touches` on phones, and only pointers a `detail` in browsers.
  const tap = touches || detail ? taps.get(identifier) : undefined;
  if (!tap) return true;
  if (tap.isStray || tap.time < changedAt) return false;
  // Phones report a swipe as a press, too, if it ends on the same control. Browsers don't.
  const end = { ...tap, x: pageX ?? tap.x, y: pageY ?? tap.y };
  if (Platform.OS !== 'web' && distance(end, tap) > SWIPED) return false;

  const { tap: first } = pressed;
  const isAgain = control === pressed.control;
  const isSecond =
    tap !== first &&
    !tap.isSingle &&
    tap.time - first.time < QUICK &&
    (isAgain || distance(tap, first) < SAME);
  const isAccepted = acceptsSecondTap === 'afterOther' || (acceptsSecondTap && isAgain);
  if (isSecond && !isAccepted) return false;
  pressed = { tap, control };
  return true;
}

/** A press handler that ignores taps that weren't meant for the control. */
export function asPress(
  press?: ((event: GestureResponderEvent) => void) | null,
  acceptsSecondTap?: AcceptsSecondTap,
) {
  if (!press) return undefined;
  return (event: GestureResponderEvent) => {
    if (isMeant(event, acceptsSecondTap)) press(event);
  };
}

/**
 * Call it when something opens over the current content, or replaces it, later than the press that has
 * asked for it, or by itself. In an effect it has to be a layout effect: the second tap can come before
 * others have run. Windows and screens do it themselves.
 */
export function noteOpened(): void {
  openedAt = performance.now();
  nearIgnoredUntil = openedAt + QUICK;
  const isByItself = openedAt > last.time + QUICK;
  if (isByItself) ignoreAllFor(NOTICING);
}

/**
 * For pages whose controls change by themselves, such as when the other party of a trade has acted:
 * a tap that was meant for the former controls is ignored.
 */
export function useGuardedChange(state: string | undefined): void {
  const shown = useRef(state);
  useLayoutEffect(() => {
    const hasChanged = shown.current !== undefined && shown.current !== state;
    shown.current = state;
    if (!hasChanged) return;
    noteOpened();
    changedAt = openedAt;
    ignoreAllFor(NOTICING);
  }, [state]);
}

/**
 * Whether a touch began before the last opening: what lies under the finger now wasn't there yet.
 */
export const touchedBeforeOpening = (time: number) => time < openedAt;

function noteClosed(time: number): void {
  nearIgnoredUntil = Math.max(nearIgnoredUntil, time + QUICK);
}

/** A window's closing animation takes a while, so the time counts from the tap that has closed it. */
export const noteWindowClosed = () => noteClosed(last.time);

type State = NavigationState | PartialState<NavigationState>;

/** The keys of a stack's screens and of the stack nested in its last one. Tabs don't count. */
function openScreens({ routes }: State): (string | undefined)[] {
  const inner = routes.at(-1)?.state;
  return [...routes.map(({ key }) => key), ...(inner?.type === 'stack' ? openScreens(inner) : [])];
}

let screens: (string | undefined)[] = [];
onNavigation(() => {
  const state = navigationRef.current?.getRootState();
  const now = state ? openScreens(state) : [];
  if (now.at(-1) === screens.at(-1)) return;
  if (screens.includes(now.at(-1))) {
    noteClosed(performance.now());
  } else {
    noteOpened();
    ignoreAllFor(SLIDE);
  }
  screens = now;
});
