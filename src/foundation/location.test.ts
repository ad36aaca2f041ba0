import { createDecipheriv } from 'node:crypto';
import { afterEach, expect, it } from 'vitest';
import { encryptAES256, encryptedLocation } from './location';

const values = globalThis.__QUAREL_ENV__ ?? {};
const key = String(values.QUAREL_ENC_KEY);
afterEach(() => {
  values.QUAREL_ENC_KEY = key;
});

/** Decrypts a position as the service does, with Node's own cipher. */
function read(location: string | undefined) {
  const text = Buffer.from(String(location), 'base64').toString('latin1');
  const iv = text.slice(0, 16);
  const decipher = createDecipheriv('aes-256-cbc', key, iv);
  return { iv, plain: decipher.update(text.slice(16), 'base64', 'utf8') + decipher.final('utf8') };
}

it('encrypts the values of one request with one vector, and those of the next with another', () => {
  const position = encryptedLocation({ la: 37.53609444, lo: 127.0 });
  expect(read(position?.la).plain).toBe('37.53609444');
  expect(read(position?.lo).plain).toBe('127');
  expect(read(position?.la).iv).toMatch(/^[0-9a-z]{16}$/);
  expect(read(position?.lo).iv).toBe(read(position?.la).iv);

  const map = encryptedLocation({ bounding_box: '126.9,37.4,127.1,37.6' });
  expect(read(map?.bounding_box).plain).toBe('"126.9,37.4,127.1,37.6"');
  expect(read(map?.bounding_box).iv).not.toBe(read(position?.la).iv);
});

it.each([
  ['no key', undefined],
  ['a key for a weaker cipher', 'sixteen letters!'],
])('returns no position with %s', (_, wrongKey) => {
  values.QUAREL_ENC_KEY = wrongKey;
  expect(encryptAES256(37.5, '0123456789abcdef')).toBe(37.5);
  expect(encryptedLocation({ la: 37.5, lo: 127 })).toBeUndefined();
  expect(encryptedLocation({ bounding_box: '1,2,3,4' })).toBeUndefined();
});
