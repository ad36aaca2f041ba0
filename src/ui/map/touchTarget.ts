import type { MapMarker } from './map.types';

const FINGER = 48;

/** Extends a marker's touch area to the minimum size, without moving its drawing. */
export function touchTarget({ size, foot = 0.5, isInert }: MapMarker): {
  side: number;
  foot: number;
} {
  const side = isInert ? size : Math.max(size, FINGER);
  return { side, foot: ((side - size) / 2 + size * foot) / side };
}
