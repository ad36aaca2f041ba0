import { Platform } from 'react-native';
import { expect, it, vi } from 'vitest';
import { navigationRef } from '@/navigation/handle';
import {
  type AcceptsSecondTap,
  asPress,
  noteOpened,
  noteTap,
  noteWindowClosed,
} from './doubleTapGuard';

type State = { type: string; routes: { key: string; params?: object; state?: State }[] };
const stack = (...keys: string[]): State => ({
  type: 'stack',
  routes: keys.map((key) => ({ key })),
});
const inside = (key: string, state: State): State => ({
  type: 'stack',
  routes: [{ key, state }],
});
const tabs = (shown: string) => inside('tabs', { type: 'tab', routes: [{ key: shown }] });

let notifyState = () => {};
let state = stack('home');
const goTo = (next: State) => {
  state = next;
  notifyState();
};
const wait = (time: number) => vi.advanceTimersByTime(time);
const isStrayTap = (x: number, y: number) => noteTap({ x, y, time: performance.now() }).isStray;

vi.useFakeTimers({ toFake: ['performance'] });
navigationRef.current = {
  addListener: (_: string, listener: () => void) => {
    notifyState = listener;
  },
  getRootState: () => state,
} as never;

it.each([
  { what: 'a screen that opens', from: stack('home'), to: stack('home', 'product'), isLate: true },
  {
    what: 'one that takes its place',
    from: stack('home', 'a'),
    to: stack('home', 'b'),
    isLate: true,
  },
  {
    what: 'one that opens in an inner stack',
    from: inside('signin', stack('start')),
    to: inside('signin', stack('start', 'phone')),
    isLate: true,
  },
  { what: 'one that closes', from: stack('home', 'product'), to: stack('home'), isLate: true },
  { what: 'another tab', from: tabs('home'), to: tabs('store'), isLate: false },
  {
    what: 'a screen that notes where it is',
    from: stack('home'),
    to: { type: 'stack', routes: [{ key: 'home', params: { tabIndex: 2 } }] },
    isLate: false,
  },
])('the second tap of a double tap is ignored after $what: $isLate', ({ from, to, isLate }) => {
  goTo(from);
  wait(10_000);
  expect(isStrayTap(9, 9)).toBe(false);
  goTo(to);
  wait(450);
  expect(isStrayTap(9, 9)).toBe(isLate);
  expect(isStrayTap(99, 99)).toBe(false);
  wait(500);
  expect(isStrayTap(9, 9)).toBe(false);
});

it('a tap works at once after a window that took long to close', () => {
  wait(10_000);
  noteOpened();
  wait(1_000);
  expect(isStrayTap(9, 9)).toBe(false);
  wait(550);
  noteWindowClosed();
  expect(isStrayTap(9, 9)).toBe(false);
});

it('a slow second tap is ignored where a window has closed', () => {
  wait(10_000);
  isStrayTap(9, 9);
  wait(100);
  noteWindowClosed();
  wait(300);
  expect(isStrayTap(20, 30)).toBe(true);
  expect(isStrayTap(99, 99)).toBe(false);
});

it('a slow second tap is ignored where something has opened, but works elsewhere', () => {
  wait(10_000);
  isStrayTap(9, 9);
  noteOpened();
  wait(450);
  expect(isStrayTap(20, 30)).toBe(true);
  expect(isStrayTap(99, 99)).toBe(false);
});

it('all taps are ignored for a moment where something has opened by itself', () => {
  wait(10_000);
  noteOpened();
  wait(300);
  expect(isStrayTap(300, 300)).toBe(true);
  wait(200);
  expect(isStrayTap(9, 9)).toBe(false);
});

/** Presses a control where it is, or so far beside it. */
function tap(press: () => void, control: object | string, x: number, how: Press = {}) {
  noteTap({ x, y: 300, time: performance.now(), identifier: 0 });
  const nativeEvent = { identifier: 0, touches: [], pageX: x, pageY: 300 };
  asPress(press, how.accepts, how.drawnAt)?.({ currentTarget: control, nativeEvent } as never);
}
type Press = { accepts?: AcceptsSecondTap; drawnAt?: number };

/** Where the first control is after a tap at 100. It was at 80, and is 60 wide. */
const movedTo = { gone: 0, moved: 120, shifted: 60 };
type Case = {
  second: string;
  isSame?: boolean;
  accepts?: AcceptsSecondTap;
  /** What the first tap has done to its own control. */
  first?: keyof typeof movedTo;
  isNew?: boolean;
  /** How far from the first tap the second one lands. */
  away?: number;
  counts: boolean;
};
it.each<Case>([
  { second: 'a plus again', isSame: true, accepts: true, counts: true },
  { second: 'a plus that has moved', isSame: true, accepts: true, first: 'moved', counts: true },
  { second: 'a button again', isSame: true, counts: false },
  { second: 'a wide button again', isSame: true, away: 99, counts: false },
  { second: 'what was below a button that is gone', first: 'gone', away: 40, counts: false },
  { second: 'what was below a button that has moved', first: 'moved', away: 40, counts: false },
  { second: 'a plus in place of another', accepts: true, first: 'gone', counts: false },
  { second: 'something far from a button that is gone', first: 'gone', away: 50, counts: true },
  { second: 'the button beside', away: 25, counts: true },
  { second: 'the chip beside one that has shifted', first: 'shifted', away: 30, counts: true },
  { second: 'the button beside, by accident', away: 15, counts: false },
  { second: 'a button that has appeared there', isNew: true, away: 40, counts: false },
  { second: 'a button that has appeared elsewhere', isNew: true, away: 50, counts: true },
  {
    second: 'the pause button shown by the first',
    accepts: 'afterOther',
    isNew: true,
    counts: true,
  },
])('the second tap of a double tap on $second counts: $counts', (row) => {
  const { isSame, accepts, first, isNew, away = 0, counts } = row;
  let x = 80;
  const control = {
    getBoundingClientRect: () => ({ x, y: 280, left: x, right: x + 60, top: 280, bottom: 320 }),
  };
  const other = { getBoundingClientRect: () => ({ x: 80 + away, y: 280 }) };
  const press = vi.fn();
  wait(10_000);
  const drawnAt = performance.now();
  wait(1_000);
  tap(press, control, 100, { accepts, drawnAt });
  if (first) x = movedTo[first];
  wait(100);
  const second = { accepts, drawnAt: isNew ? performance.now() : drawnAt };
  wait(100);
  tap(press, isSame ? control : other, 100 + away, second);
  expect(press).toHaveBeenCalledTimes(counts ? 2 : 1);
  wait(500);
  tap(press, other, 100 + away, second);
  expect(press).toHaveBeenCalledTimes(counts ? 3 : 2);
});

it('the second tap on a button that acted and moved before the finger lifted does not press another', () => {
  let x = 80;
  const control = { getBoundingClientRect: () => ({ x, y: 280 }) };
  const press = vi.fn();
  wait(10_000);
  noteTap({ x: 100, y: 300, time: performance.now(), identifier: 0 });
  const nativeEvent = { identifier: 0, touches: [], pageX: 100, pageY: 300 };
  const pressNow = asPress(press);
  pressNow?.({ currentTarget: control, nativeEvent } as never);
  x = 120;
  pressNow?.({ currentTarget: control, nativeEvent } as never);
  wait(200);
  tap(press, 'below', 140);
  expect(press).toHaveBeenCalledTimes(2);
});

it.each([
  { what: 'a window opens', happen: noteOpened },
  { what: 'a window closes', happen: noteWindowClosed },
  { what: 'a page closes', happen: () => goTo(stack('home')) },
])('soon after $what, only taps near the one that caused it are ignored', ({ happen }) => {
  goTo(stack('home', 'product'));
  wait(10_000);
  const press = vi.fn();
  tap(press, 'opener', 100);
  happen();
  wait(150);
  tap(press, 'row', 130);
  expect(press).toHaveBeenCalledTimes(1);
  tap(press, 'plus', 300, { accepts: true });
  wait(150);
  tap(press, 'plus', 300, { accepts: true });
  expect(press).toHaveBeenCalledTimes(3);
});

it('while a phone slides a page in, only a plus on that page counts taps', () => {
  const { OS } = Platform;
  Object.assign(Platform, { OS: 'android' });
  goTo(stack('home'));
  wait(10_000);
  const press = vi.fn();
  tap(press, 'opener', 100);
  wait(50);
  const drawnAt = performance.now();
  goTo(stack('home', 'payment'));
  wait(50);
  tap(press, 'button', 200, { drawnAt });
  tap(press, 'plus below', 400, { accepts: true, drawnAt: drawnAt - 1_000 });
  expect(press).toHaveBeenCalledTimes(1);
  for (const count of [2, 3]) {
    wait(100);
    tap(press, 'plus', 300, { accepts: true, drawnAt });
    expect(press).toHaveBeenCalledTimes(count);
  }
  Object.assign(Platform, { OS });
});
