/*
 * Checks that `preload` reads its pieces in order, one per idle moment, with idle callbacks
 * collected in `moments` and fired by hand.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { preload } from './schedule';

let moments: IdleRequestCallback[] = [];

/** The app is idle, for long enough or only until the next frame. */
function idle(left = 50) {
  // Removed before it runs, since running it may request the next moment.
  const [next] = moments.splice(0, 1);
  next?.({ timeRemaining: () => left, didTimeout: false });
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('requestIdleCallback', (act: IdleRequestCallback) => moments.push(act));
});
afterEach(() => {
  moments = [];
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it('reads one piece of code in each idle moment, and none while something moves', () => {
  const read: string[] = [];
  const piece = (name: string) => () => read.push(name);
  preload(piece('store'), piece('community'));
  expect(read).toEqual([]);
  // 5 ms is less than a frame, so the piece is put off until a timer has run.
  idle(5);
  expect(read).toEqual([]);
  vi.runAllTimers();
  idle();
  expect(read).toEqual(['store']);
  idle();
  expect(read).toEqual(['store', 'community']);
});

it('reads on after a piece that fails', () => {
  const read = vi.fn();
  preload(() => {
    throw new Error('broken');
  }, read);
  // The error surfaces here, yet the next piece must still get its moment.
  expect(() => idle()).toThrow('broken');
  idle();
  expect(read).toHaveBeenCalledOnce();
});
