import { cbc } from '@noble/ciphers/aes.js';

/**
 * AES-256-CBC with PKCS#7 padding. Rejects shorter keys, which would silently select a weaker
 * cipher.
 */
export function encryptAes256(key: Uint8Array, iv: Uint8Array, plain: Uint8Array): Uint8Array {
  if (key.length !== 32) throw new Error('The key of AES-256 has 32 bytes');
  return cbc(key, iv).encrypt(plain);
}
