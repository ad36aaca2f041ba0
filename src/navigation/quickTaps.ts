import type { NavigationState, PartialState } from '@react-navigation/native';
import { Platform } from 'react-native';
import { navigationRef } from './handle';

// Two quick taps open one thing, wherever the second one lands: for a moment after something has
// opened or closed, taps count for nothing. `GestureRoot` asks here about each of them.

/** Milliseconds within which the second of two quick taps comes. */
const QUICK = 300;
/** While a phone slides a screen in, the one below can still be pressed. */
const SLIDE = Platform.OS === 'web' ? QUICK : 400;

let lastTap = Number.NEGATIVE_INFINITY;
let idleUntil = lastTap;
const ignoreUntil = (time: number) => {
  idleUntil = Math.max(idleUntil, time);
};

/** Whether a tap was meant for something that has gone, or lies covered by now. */
export function comesTooLate(time = performance.now()): boolean {
  lastTap = time;
  return time < idleUntil;
}

let openedAt = lastTap;

/** Something lies over what could be pressed. */
export function tellOpened(time = QUICK): void {
  openedAt = performance.now();
  ignoreUntil(openedAt + time);
}

/** Whether what lies under the finger now wasn't there yet when that came down, as after a long touch. */
export const wasDownBefore = (time: number) => time < openedAt;

/** What lies below can be pressed again: only the second one of the taps that have closed it can't. */
export const tellClosed = () => ignoreUntil(lastTap + QUICK);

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
  if (screens.includes(now.at(-1))) tellClosed();
  else tellOpened(SLIDE);
  screens = now;
});
