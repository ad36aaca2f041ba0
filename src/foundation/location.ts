import { logError } from '@/platform/log';
import { encryptAes256 } from '@/platform/storage/aes';
import { randomBytes } from '@/platform/storage/random';
import { requiredValue } from './config';

/** A position as the service takes it. A plain text is not one, and the compiler knows. */
export type EncryptedLocation = string & { readonly encrypted: unique symbol };

const IV_LETTERS = '0123456789abcdefghijklmnopqrstuvwxyz';
const IV_LENGTH = 16;

const encoder = new TextEncoder();

/** The Base64 cipher text of the value's JSON text, or the value itself when the cipher fails. */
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
 * Encrypts the coordinates (or the map box) of one request under one fresh vector. Without a usable
 * key there is nothing: the caller sends no request, and says `notFoundMyLocation`.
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
      // Bytes from 252 up would favour the first letters.
      if (byte < 252 && iv.length < IV_LENGTH) iv += IV_LETTERS[byte % 36];
    }
  }
  return iv;
}
