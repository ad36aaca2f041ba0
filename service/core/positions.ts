import { createDecipheriv } from 'node:crypto';
import { refuse } from './answers';

/**
 * Decrypts a position or map bounds: Base64 of a 16-letter initialisation vector followed by the
 * Base64 ciphertext. Unencrypted values are refused.
 */
export function decrypt(value: string, key: string): unknown {
  try {
    const text = Buffer.from(value, 'base64').toString('latin1');
    const decipher = createDecipheriv('aes-256-cbc', key, text.slice(0, 16));
    const data = Buffer.from(text.slice(16), 'base64');
    return JSON.parse(Buffer.concat([decipher.update(data), decipher.final()]).toString());
  } catch {
    return refuse(400);
  }
}

export type Point = { latitude: number; longitude: number };

/** Refuses a position that isn't on the Earth. */
export function checked<Some extends Point>(point: Some): Some {
  const { latitude, longitude } = point;
  return Math.abs(latitude) <= 90 && Math.abs(longitude) <= 180 ? point : refuse(400);
}

/** An approximate distance in kilometres, good enough within one country. */
function distance(one: Point, other: Point): number {
  const degree = 111.2;
  const east = (one.longitude - other.longitude) * Math.cos((one.latitude * Math.PI) / 180);
  return degree * Math.hypot(one.latitude - other.latitude, east);
}

/** Items within a number of kilometres, nearest first. */
export function nearest<Item extends Point>(items: readonly Item[], from: Point, within: number) {
  return items
    .filter((item) => distance(item, from) <= within)
    .sort((one, other) => distance(one, from) - distance(other, from));
}
