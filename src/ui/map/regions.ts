import { MAP_VIEW_LATITUDE_DELTA, MAP_VIEW_LONGITUDE_DELTA } from '@/foundation/config';
import type { Point, Region } from './map.types';

/** The world is so wide at zoom 0. */
const WORLD = 256;

/** What a map of a single place shows. */
export const regionOf = ({ latitude, longitude }: Partial<Point>): Region => ({
  latitude: latitude || 0,
  longitude: longitude || 0,
  latitudeDelta: MAP_VIEW_LATITUDE_DELTA,
  longitudeDelta: MAP_VIEW_LONGITUDE_DELTA,
});

/** The smallest region with all the points in it, and never smaller than the given span. */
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
