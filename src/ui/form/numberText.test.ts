import { expect, test } from 'vitest';
import { digitsOf } from './numberText';

const price = { maxDigits: 9, max: 999_999_999 };

test.each([
  ['1,234,567원', '1234567'],
  ['-5000', '5000'],
  ['₩ 12,345,678', '12345678'],
  ['1234567890123', '123456789'],
  ['가격 문의', ''],
  ['0', '0'],
  ['007', '7'],
])('turns "%s" into the price "%s"', (typed, kept) => {
  expect(digitsOf(typed, price)).toBe(kept);
});

test('limits a number to the maximum', () => {
  expect(digitsOf('250', { max: 100 })).toBe('100');
  expect(digitsOf('100', { max: 100 })).toBe('100');
});
