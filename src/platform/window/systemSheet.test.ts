import { Platform } from 'react-native';
import { expect, it, vi } from 'vitest';
import { afterSystemSheet, inSystemSheet, noteTouch } from './systemSheet';

it('on iOS windows close only once a system sheet has slid away, or a touch shows that it is gone', async () => {
  vi.useFakeTimers();
  Object.defineProperty(Platform, 'OS', { value: 'ios' });
  const close = vi.fn();
  afterSystemSheet(close);
  expect(close).toHaveBeenCalledTimes(1);

  let answer = () => {};
  inSystemSheet(new Promise<void>((resolve) => (answer = resolve)));
  afterSystemSheet(close);
  answer();
  await vi.advanceTimersByTimeAsync(300);
  expect(close).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(400);
  expect(close).toHaveBeenCalledTimes(2);

  inSystemSheet(new Promise(() => {}));
  afterSystemSheet(close);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(close).toHaveBeenCalledTimes(2);
  // The app hears late of a touch from before the sheet.
  noteTouch(performance.now() - 60_000);
  expect(close).toHaveBeenCalledTimes(2);
  noteTouch(performance.now());
  expect(close).toHaveBeenCalledTimes(3);
});
