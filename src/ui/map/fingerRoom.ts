import type { MapMarker } from './map.types';

const FINGER = 48;

/** A marker that can be pressed leaves room for a finger around its drawing; its place stays. */
export function fingerRoom({ size, foot = 0.5, label }: MapMarker): { side: number; foot: number } {
  const side = label ? Math.max(size, FINGER) : size;
  return { side, foot: ((side - size) / 2 + size * foot) / side };
}
