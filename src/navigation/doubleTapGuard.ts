import type { NavigationState, PartialState } from '@react-navigation/native';
import { useLayoutEffect, useRef } from 'react';
import { type GestureResponderEvent, Platform } from 'react-native';
import { navigationRef, onNavigation } from './handle';

// A double tap opens one thing only, whatever its second tap hits: for a moment after a screen or
// window has opened or closed, taps at the same place are ignored. If something has opened or changed
// by itself, taps at all places are: they were meant for what was there before. `GestureRoot` checks
// every tap here.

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

let last = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
/** Until when taps at the place of the last one are ignored, and those at any place. */
let idleUntil = last.time;
let blockedUntil = last.time;
let openedAt = last.time;
let changedAt = last.time;

const blockFor = (time: number) => {
  blockedUntil = Math.max(blockedUntil, openedAt + time);
};

/** Whether to ignore a tap: it was meant for something that has closed or is covered by now. */
export function isStrayTap(x: number, y: number, time = performance.now()): boolean {
  const isNear = Math.hypot(x - last.x, y - last.y) < NEAR;
  last = { x, y, time };
  return time < blockedUntil || (isNear && time < idleUntil);
}

/**
 * Phones report a swipe as a press, too, if it ends on the same control. Browsers don't. The press of a
 * screen reader has no place.
 */
const isSwipe = ({ nativeEvent }: GestureResponderEvent) =>
  Platform.OS !== 'web' &&
  Math.hypot(nativeEvent.pageX - last.x, nativeEvent.pageY - last.y) > SWIPED;

let pressed = { control: undefined as unknown, tap: last };

/**
 * The second tap of a double tap hits another control than the first, which has made way for it: a row
 * that has moved up, or the next step's. Otherwise this tap counts as the first. Not in browsers, where
 * journeys click faster than anybody taps.
 */
export function isOnReplacement({ currentTarget, nativeEvent }: GestureResponderEvent): boolean {
  if (Platform.OS === 'web' || !nativeEvent.touches) return false;
  const { control, tap } = pressed;
  const isAgain = last.time - tap.time < QUICK && Math.hypot(last.x - tap.x, last.y - tap.y) < SAME;
  if (isAgain && control !== currentTarget) return true;
  pressed = { control: currentTarget, tap: last };
  return false;
}

/**
 * A press handler that ignores a swipe, a tap that was meant for the control that was there before
 * (unless `acceptsSecondTap`), and a finger that was down before the control got its present meaning.
 */
export function asPress(
  press?: ((event: GestureResponderEvent) => void) | null,
  acceptsSecondTap = false,
) {
  if (!press) return undefined;
  return (event: GestureResponderEvent) => {
    // Screen readers press without touches.
    if (event.nativeEvent?.touches && last.time < changedAt) return;
    if (isSwipe(event) || (isOnReplacement(event) && !acceptsSecondTap)) return;
    press(event);
  };
}

/**
 * Call it when something opens over the current content, or replaces it: at once, or in a layout
 * effect. The second tap can come before other effects have run.
 */
export function noteOpened(): void {
  openedAt = performance.now();
  idleUntil = openedAt + QUICK;
  const isByItself = openedAt > last.time + QUICK;
  if (isByItself) blockFor(NOTICING);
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
    blockFor(NOTICING);
  }, [state]);
}

/**
 * Whether a touch began before the last opening: what lies under the finger now wasn't there yet.
 */
export const touchedBeforeOpening = (time: number) => time < openedAt;

/** Call it when something closes: the second tap of the double tap that closed it is ignored. */
export function noteClosed(time = performance.now()): void {
  idleUntil = Math.max(idleUntil, time + QUICK);
}

/**
 * `noteClosed` for a window. Its closing animation takes a while, so the time counts from the tap.
 */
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
    noteClosed();
  } else {
    noteOpened();
    blockFor(SLIDE);
  }
  screens = now;
});
