import type { NavigationState, PartialState } from '@react-navigation/native';
import { useLayoutEffect, useRef, useState } from 'react';
import { type GestureResponderEvent, Platform } from 'react-native';
import { navigationRef, onNavigation } from '@/navigation/handle';

// A double tap presses one thing only, whatever its second tap hits: the tables in `doubleTapGuard.test.ts`
// say which taps count. `GestureRoot` notes each tap here, and whatever can be pressed asks by `asPress`
// whether to ignore it. Lists get all touches, so that they can be scrolled at once.

/** A second tap that should hit the same place lands closer than this to the first, in points. */
const NEAR = 44;
/** Taps that are closer to each other (in points) are always meant for the same control. */
const SAME = 20;
/** A touch that ends farther (in points) from where it began is a swipe. */
const SWIPED = 15;
/** Maximum time between the taps of a double tap, in milliseconds. */
const QUICK = 500;
/** While a phone slides a screen in, the one below still receives taps, at any place. */
const SLIDE = 400;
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
  /** A phone was sliding a screen in, which the tap at this time had opened. */
  slideFrom?: number;
};

const never: Tap = { x: 0, y: 0, time: Number.NEGATIVE_INFINITY };
let last = never;
/** The latest one of each finger. */
const taps = new Map<Tap['identifier'], Tap>();

const distance = (one: Tap, other: Tap) => Math.hypot(one.x - other.x, one.y - other.y);

/** Until when taps are ignored: those near another tap, or at any place. */
let pauses: { until: number; near?: Tap }[] = [];
let openedAt = never.time;
let slide = { from: never.time, until: never.time };
/** Until then keys and screen readers press nothing, since controls have just changed by themselves. */
let changingUntil = never.time;

/** Call it for each tap, before anything is pressed. */
export function noteTap(tap: Tap): Tap {
  const isSoon = pauses.some(
    ({ until, near }) => tap.time < until && (!near || distance(tap, near) < NEAR),
  );
  const slideFrom = tap.time < slide.until ? slide.from : undefined;
  // The finger has moved on, so the next tap doesn't repeat the one before the pause.
  if (!isSoon && !slideFrom) pauses = [];
  last = { ...tap, isStray: isSoon && !tap.isSingle, slideFrom };
  taps.set(tap.identifier, last);
  return last;
}

type Control = Partial<Pick<Element, 'getBoundingClientRect'>>;

/** Zeros if the control is gone (on phones `getBoundingClientRect` in React Native's DOM.cpp). */
const placeOf = (control?: Control) => {
  const { x = 0, y = 0 } = control?.getBoundingClientRect?.() ?? {};
  return `${x} ${y}`;
};

/** Whether the tap would hit the control where it is now. */
const isOn = (tap: Tap, control?: Control) => {
  const { left = 0, right = 0, top = 0, bottom = 0 } = control?.getBoundingClientRect?.() ?? {};
  return left < tap.x && tap.x < right && top < tap.y && tap.y < bottom;
};

/** The last tap that has pressed something, what, and where that was. */
let pressed = { tap: never, control: undefined as Control | undefined, place: '' };

/**
 * Whether the second tap of a double tap counts, too. `true` is for what people press several times in a
 * row: it counts if both taps have hit this control. `'afterOther'` is for a control that the first tap
 * has shown, or brought here, for just that.
 */
export type AcceptsSecondTap = boolean | 'afterOther';

/** When a control was drawn first. */
export const useDrawnAt = () => useState(() => performance.now())[0];

/**
 * Whether a press counts. Keys and screen readers press without a tap, and always count unless the
 * controls have just changed by themselves.
 */
export function isMeant(
  { currentTarget, nativeEvent }: GestureResponderEvent,
  acceptsSecondTap: AcceptsSecondTap = false,
  drawnAt = never.time,
): boolean {
  // react-native-web reports some keys by the browser's own event, which has no `nativeEvent`.
  const { detail, identifier, pageX, pageY, touches } = (nativeEvent ?? {}) as Partial<
    GestureResponderEvent['nativeEvent'] & MouseEvent
  >;
  // Only fingers have `touches` on phones, and only pointers a `detail` in browsers.
  const tap = touches || detail ? taps.get(identifier) : undefined;
  if (!tap) return performance.now() >= changingUntil;
  if (tap.isStray) return false;
  // Only the new screen's controls that people press several times in a row get taps while it slides in.
  if (tap.slideFrom && !(acceptsSecondTap && drawnAt > tap.slideFrom)) return false;
  // Phones report a swipe as a press, too, if it ends on the same control. Browsers don't.
  const end = { ...tap, x: pageX ?? tap.x, y: pageY ?? tap.y };
  if (Platform.OS !== 'web' && distance(end, tap) > SWIPED) return false;

  const control = currentTarget as Control;
  const { tap: first } = pressed;
  // Some buttons act on touch-down already, and may have moved by now.
  if (tap === first) return true;
  const isQuick = !tap.isSingle && tap.time - first.time < QUICK;
  if (isQuick && acceptsSecondTap !== 'afterOther') {
    // A chip moves a little when another one loses its tick.
    const hasLeft = placeOf(pressed.control) !== pressed.place && !isOn(first, pressed.control);
    const isChanged = drawnAt > first.time || hasLeft;
    const isSecond = distance(tap, first) < (isChanged ? NEAR : SAME);
    if (control === pressed.control ? !acceptsSecondTap : isSecond) return false;
  }
  pressed = { tap, control, place: placeOf(control) };
  return true;
}

/** Call it when the user has typed since the last tap: the next one is no second tap. */
export function noteTyped(): void {
  pressed = { ...pressed, tap: never };
}

/** A press handler that ignores taps that weren't meant for the control. */
export function asPress(
  press?: ((event: GestureResponderEvent) => void) | null,
  acceptsSecondTap?: AcceptsSecondTap,
  drawnAt?: number,
) {
  if (!press) return undefined;
  return (event: GestureResponderEvent) => {
    if (isMeant(event, acceptsSecondTap, drawnAt)) press(event);
  };
}

/**
 * Call it when something opens over the current content, or replaces it, later than the press that has
 * asked for it, or by itself. In an effect it has to be a layout effect: the second tap can come before
 * others have run. Windows and screens do it themselves.
 */
export function noteOpened(): void {
  openedAt = performance.now();
  pauses.push({ until: openedAt + QUICK, near: last });
  const isByItself = openedAt > last.time + QUICK;
  if (isByItself) pauses.push({ until: openedAt + NOTICING });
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
    changingUntil = openedAt + NOTICING;
    pauses.push({ until: changingUntil });
    // Fingers that are still down were meant for the former controls, too.
    for (const tap of taps.values()) tap.isStray = true;
  }, [state]);
}

/**
 * Whether a touch began before the last opening: what lies under the finger now wasn't there yet.
 */
export const touchedBeforeOpening = (time: number) => time < openedAt;

/** A window's closing animation takes a while, so the time counts from the tap that has closed it. */
export function noteWindowClosed(): void {
  pauses.push({ until: last.time + QUICK, near: last });
}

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
    pauses.push({ until: performance.now() + QUICK, near: last });
  } else {
    noteOpened();
    if (Platform.OS !== 'web') slide = { from: last.time, until: openedAt + SLIDE };
  }
  screens = now;
});
