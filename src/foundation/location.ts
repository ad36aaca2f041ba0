import { logError } from '@/platform/log';
import { encryptAes256 } from '@/platform/storage/aes';
import { randomBytes } from '@/platform/storage/random';
import { requiredValue } from './config';

/**
 * An encrypted position, as the service expects it. The branded type keeps plain text from being
 * sent.
 */
export type EncryptedLocation = string & { readonly encrypted: unique symbol };

const IV_LETTERS = '0123456789abcdefghijklmnopqrstuvwxyz';
const IV_LENGTH = 16;

const encoder = new TextEncoder();

/**
 * Encrypts the value's JSON text and encodes it as Base64. If encryption fails, the value itself is
 * returned.
 */
export function encryptAES256<T extends number | string>(value: T, iv = ''): T | string {
  try {
    const key = encoder.encode(requiredValue('QUAREL_ENC_KEY'));
    const plain = encoder.encode(JSON.stringify(value));
    return btoa(String.fromCharCode(...encryptAes256(key, encoder.encode(iv), plain)));
  } catch {
    return value;
  }
}

/**
 * Encrypts the coordinates or map bounds of one request with one fresh initialisation vector.
 * Returns undefined without a usable key: the caller then sends no request and shows
 * `notFoundMyLocation`.
 */
export function encryptedLocation<Name extends string>(
  values: Record<Name, number | string>,
): Record<Name, EncryptedLocation> | undefined {
  const iv = randomIv();
  const encrypted: Partial<Record<Name, EncryptedLocation>> = {};
  for (const name in values) {
    const cipherText = encryptAES256(values[name], iv);
    if (cipherText === values[name]) {
      logError('encryptedLocation Error', 'The position is not sent');
      return undefined;
    }
    encrypted[name] = btoa(iv + cipherText) as EncryptedLocation;
  }
  return encrypted as Record<Name, EncryptedLocation>;
}

function randomIv(): string {
  let iv = '';
  while (iv.length < IV_LENGTH) {
    for (const byte of randomBytes(IV_LENGTH)) {
      // 252 is the largest multiple of 36 in a byte; higher values would favour the first letters.
      if (byte < 252 && iv.length < IV_LENGTH) iv += IV_LETTERS[byte % 36];
    }
  }
  return iv;
}
