import type { MapMarker } from './map.types';

const FINGER = 48;

/** Extends a marker's touch area to the minimum size, without moving its drawing. */
export function touchTarget({ size, foot = 0.5, label }: MapMarker): {
  side: number;
  foot: number;
} {
  const side = label ? Math.max(size, FINGER) : size;
  return { side, foot: ((side - size) / 2 + size * foot) / side };
}
