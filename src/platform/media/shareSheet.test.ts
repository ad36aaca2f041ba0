import { Platform } from 'react-native';
import { expect, it, vi } from 'vitest';
import { noteTouch } from '../window/systemSheet';
import { shareText } from './shareSheet.ios';

vi.mock('react-native-share', () => ({ default: { open: () => new Promise(() => {}) } }));

it('ends with a later touch if iOS has refused the sheet without an answer', async () => {
  vi.useFakeTimers();
  Object.defineProperty(Platform, 'OS', { value: 'ios' });
  const ended = vi.fn();
  shareText('같이 걸어요').then(ended);
  // The second tap of a double tap comes while the sheet is on its way.
  noteTouch(performance.now());
  await vi.advanceTimersByTimeAsync(1_000);
  expect(ended).not.toHaveBeenCalled();
  noteTouch(performance.now());
  await vi.advanceTimersByTimeAsync(0);
  expect(ended).toHaveBeenCalledWith('dismissed');
});
