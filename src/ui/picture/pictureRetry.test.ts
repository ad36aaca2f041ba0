/*
 * Checks the pause, the limit and the reset of `pictureRetry` on fake timers, so no test really
 * waits.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MAX_PICTURE_RETRIES, pictureRetry } from './pictureRetry';

beforeEach(() => {
  vi.useFakeTimers();
  // Vitest runs a returned function as cleanup after each test.
  return () => vi.useRealTimers();
});

test('retries a failing picture once a second, up to the maximum', () => {
  // Fails again at once, so every retry schedules the next one.
  const retry = vi.fn(() => picture.failed());
  const picture = pictureRetry(retry);
  picture.failed();
  vi.advanceTimersByTime(999);
  expect(retry).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(retry).toHaveBeenCalledTimes(1);
  // Leaves time for 600 retries, so only the limit can stop them.
  vi.advanceTimersByTime(600_000);
  expect(retry).toHaveBeenCalledTimes(MAX_PICTURE_RETRIES);
});

test('reset cancels the pending retry and restarts the count', () => {
  const retry = vi.fn();
  const picture = pictureRetry(retry);
  // One failure more than the maximum, so the count is used up before `reset` is tested.
  for (let i = 0; i <= MAX_PICTURE_RETRIES; i++) {
    picture.failed();
    vi.advanceTimersByTime(1000);
  }
  retry.mockClear();
  picture.failed();
  picture.reset();
  vi.advanceTimersByTime(5000);
  expect(retry).not.toHaveBeenCalled();
  picture.failed();
  vi.advanceTimersByTime(5000);
  expect(retry).toHaveBeenCalledTimes(1);
});
