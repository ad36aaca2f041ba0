import type { NavigationState, PartialState } from '@react-navigation/native';
import { Platform } from 'react-native';
import { navigationRef } from './handle';

// A double tap opens one thing only, whatever its second tap hits: for a moment after a screen or
// window has opened or closed, taps at the same place are ignored. `GestureRoot` checks every tap
// here.

/** Taps that are farther apart (in points) are not a double tap. */
const NEAR = 44;
/** Maximum time between the taps of a double tap, in milliseconds. */
const QUICK = 500;
/** While a phone slides a screen in, the one below still receives taps, at any place. */
const SLIDE = Platform.OS === 'web' ? 0 : 400;

let last = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
let isPressPending = false;
let idleUntil = last.time;
let slidingUntil = last.time;
let openedAt = last.time;

/** Whether to ignore a tap: it was meant for something that has closed or is covered by now. */
export function isStrayTap(x: number, y: number, time = performance.now()): boolean {
  noteScreens();
  const isNear = Math.hypot(x - last.x, y - last.y) < NEAR;
  last = { x, y, time };
  return (isNear && isPressPending) || time < (isNear ? idleUntil : slidingUntil);
}

/**
 * Call it when a press is handled: until React has rendered what it caused, another tap at the same
 * place is ignored. A phone passes all touches at once that the app was too busy for, and React
 * renders after the last of them.
 */
export function notePressed(): void {
  isPressPending = true;
  queueMicrotask(() => {
    isPressPending = false;
  });
}

/** A press handler that calls `notePressed`. */
export function asPress<Event>(press?: ((event: Event) => void) | null) {
  if (!press) return undefined;
  return (event: Event) => {
    notePressed();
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

/** The open screens when React last rendered them. */
let screens: (string | undefined)[] = [];

/** Notes a change of the top screen, which React may not have rendered yet. */
function noteScreens(): typeof screens {
  const state = navigationRef.current?.getRootState();
  const now = state ? openScreens(state) : [];
  if (now.at(-1) === screens.at(-1)) return now;
  if (screens.includes(now.at(-1))) {
    noteClosed();
  } else {
    noteOpened();
    slidingUntil = openedAt + SLIDE;
  }
  return now;
}
navigationRef.addListener('state', () => {
  screens = noteScreens();
});
