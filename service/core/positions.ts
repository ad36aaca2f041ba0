import { createDecipheriv } from 'node:crypto';
import { refuse } from './answers';

/** Reads a position or a map's box, which arrive encrypted. Anything in the clear is refused. */
export function createPositionReader(key: string) {
  return (value: string): unknown => {
    try {
      const text = Buffer.from(value, 'base64').toString('latin1');
      const decipher = createDecipheriv('aes-256-cbc', Buffer.from(key), text.slice(0, 16));
      const data = Buffer.from(text.slice(16), 'base64');
      return JSON.parse(Buffer.concat([decipher.update(data), decipher.final()]).toString('utf8'));
    } catch {
      return refuse(400);
    }
  };
}

export type Point = { latitude: number; longitude: number };

/** Kilometres. */
export function distance(one: Point, other: Point): number {
  const east = (one.longitude - other.longitude) * Math.cos((one.latitude * Math.PI) / 180);
  return 111.2 * Math.hypot(one.latitude - other.latitude, east);
}
