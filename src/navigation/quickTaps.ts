import type { NavigationState, PartialState } from '@react-navigation/native';
import { Platform } from 'react-native';
import { navigationRef } from './handle';

// Two taps of one finger open one thing, whatever the second one hits: for a moment after something
// has opened or closed, taps at the same place count for nothing. `GestureRoot` asks here about each.

/** A finger that goes farther between two taps means something else. */
const NEAR = 44;
/** Milliseconds within which the second of two taps comes, also of whoever presses everything twice. */
const QUICK = 500;
/** While a phone slides a screen in, the one below can still be pressed, at any place. */
const SLIDE = Platform.OS === 'web' ? 0 : 400;

let last = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
let idleUntil = last.time;
let slidingUntil = last.time;
let openedAt = last.time;

/** Whether a tap was meant for something that has gone, or lies covered by now. */
export function comesTooLate(x: number, y: number, time = performance.now()): boolean {
  const isNear = Math.hypot(x - last.x, y - last.y) < NEAR;
  last = { x, y, time };
  return time < (isNear ? idleUntil : slidingUntil);
}

/** Something lies over what could be pressed, or in its place. */
export function tellOpened(): void {
  openedAt = performance.now();
  idleUntil = openedAt + QUICK;
}

/** Whether what lies under the finger now wasn't there yet when that came down, as after a long touch. */
export const wasDownBefore = (time: number) => time < openedAt;

/** What lies below can be pressed again, but not by the second one of the taps that have closed it. */
export function tellClosed(time = performance.now()): void {
  idleUntil = Math.max(idleUntil, time + QUICK);
}

/** The same for a window. It is seen to go for a while, so the time runs from the tap. */
export const tellWindowClosed = () => tellClosed(last.time);

type State = NavigationState | PartialState<NavigationState>;

/** All screens of a stack, with those of the stack in its last one. A change of tab opens nothing. */
function openScreens({ routes }: State): (string | undefined)[] {
  const inner = routes.at(-1)?.state;
  return [...routes.map(({ key }) => key), ...(inner?.type === 'stack' ? openScreens(inner) : [])];
}

let screens: (string | undefined)[] = [];
navigationRef.addListener('state', () => {
  const state = navigationRef.getRootState();
  const now = state ? openScreens(state) : [];
  if (now.at(-1) === screens.at(-1)) return;
  if (screens.includes(now.at(-1))) {
    tellClosed();
  } else {
    tellOpened();
    slidingUntil = openedAt + SLIDE;
  }
  screens = now;
});
