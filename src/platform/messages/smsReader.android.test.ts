import * as library from 'react-native-otp-verify';
import { expect, it, vi } from 'vitest';
import { smsReader } from './smsReader.android';

vi.mock('react-native-otp-verify', () => ({
  getOtp: vi.fn(async () => true),
  removeListener: vi.fn(),
  startOtpListener: vi.fn(),
}));

it('listens again after each message and after a timeout', async () => {
  const received = vi.fn();
  await smsReader?.listen(received);
  const [tell] = vi.mocked(library.startOtpListener).mock.calls[0] ?? [];
  for (const text of ['[쿠아렐] 1234', 'Timeout Error.', '[쿠아렐] 5678']) tell?.(text);
  expect(received.mock.calls.flat()).toEqual(['[쿠아렐] 1234', '[쿠아렐] 5678']);
  expect(library.getOtp).toHaveBeenCalledTimes(3);
});
