import { MAP_VIEW_LATITUDE_DELTA, MAP_VIEW_LONGITUDE_DELTA } from '@/foundation/config';
import type { Point, Region } from './map.types';

/** Width of the world in points at zoom level 0. */
const WORLD = 256;

/** The region of a map that shows a single place. */
export const regionOf = ({ latitude, longitude }: Partial<Point>): Region => ({
  latitude: latitude || 0,
  longitude: longitude || 0,
  latitudeDelta: MAP_VIEW_LATITUDE_DELTA,
  longitudeDelta: MAP_VIEW_LONGITUDE_DELTA,
});

/** The smallest region that contains all points, with a minimum span. */
export function regionAround(points: readonly Point[], smallest: number): Region {
  const latitudes = points.map(({ latitude }) => latitude);
  const longitudes = points.map(({ longitude }) => longitude);
  const [south, north] = [Math.min(...latitudes), Math.max(...latitudes)];
  const [west, east] = [Math.min(...longitudes), Math.max(...longitudes)];
  return {
    latitude: (south + north) / 2,
    longitude: (west + east) / 2,
    latitudeDelta: Math.max(north - south, smallest),
    longitudeDelta: Math.max(east - west, smallest),
  };
}

export const zoomOf = ({ longitudeDelta }: Region, width: number): number =>
  Math.log2((360 * width) / (WORLD * longitudeDelta));
