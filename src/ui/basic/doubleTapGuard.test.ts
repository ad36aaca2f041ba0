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
  expect(isStrayTap(99, 99)).toBe(true);
  wait(200);
  expect(isStrayTap(9, 9)).toBe(false);
});

it.each<{ what: string; isSame: boolean; accepts?: AcceptsSecondTap; count: number }>([
  { what: 'a wide button', isSame: true, count: 1 },
  { what: 'a button that has appeared there', isSame: false, count: 1 },
  { what: 'a plus', isSame: true, accepts: true, count: 2 },
  { what: 'the plus of a row that has moved there', isSame: false, accepts: true, count: 1 },
  { what: 'the pause button shown by the first', isSame: false, accepts: 'afterOther', count: 2 },
])('a double tap on $what presses $count times', ({ isSame, accepts, count }) => {
  const press = vi.fn();
  const tap = (control: string, x = 9) => {
    noteTap({ x, y: 9, time: performance.now(), identifier: 0 });
    const nativeEvent = { identifier: 0, touches: [], pageX: x, pageY: 9 };
    asPress(press, accepts)?.({ currentTarget: control, nativeEvent } as never);
  };
  wait(10_000);
  tap('first');
  wait(200);
  tap(isSame ? 'first' : 'second', isSame ? 99 : 9);
  expect(press).toHaveBeenCalledTimes(count);
  wait(500);
  tap('second');
  expect(press).toHaveBeenCalledTimes(count + 1);
});
