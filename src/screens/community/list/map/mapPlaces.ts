import {
  MAP_DEFAUL_LATITUDE,
  MAP_DEFAUL_LATITUDE_DELTA,
  MAP_DEFAUL_LONGITUDE,
  MAP_DEFAUL_LONGITUDE_DELTA,
} from '@/foundation/config';
import type { CrewLocation, FeedLocation } from '@/records';
import type { Point, Region } from '@/ui/map/map.types';

/** A position on the map, and the number of posts or crews there. */
export type MapPlace = Point & { id: number; count: number };

export const regionAt = ({ latitude, longitude }: Point): Region => ({
  latitude,
  longitude,
  latitudeDelta: MAP_DEFAUL_LATITUDE_DELTA,
  longitudeDelta: MAP_DEFAUL_LONGITUDE_DELTA,
});

/** The map's initial region while the phone's position is unknown. */
export const defaultRegion = regionAt({
  latitude: MAP_DEFAUL_LATITUDE,
  longitude: MAP_DEFAUL_LONGITUDE,
});

const within = (limit: number, degrees: number) => Math.max(-limit, Math.min(limit, degrees));

/**
 * West, south, east and north of an area twice as large as the visible one, so that short moves
 * need no new markers. It ends at the poles and at the 180th meridian, as the service requires.
 */
export const boxAround = ({ latitude, longitude, latitudeDelta, longitudeDelta }: Region) =>
  [
    within(180, longitude - longitudeDelta),
    within(90, latitude - latitudeDelta),
    within(180, longitude + longitudeDelta),
    within(90, latitude + latitudeDelta),
  ].join();

export const isSameSpot = (one?: Partial<Point>, other?: Partial<Point>) =>
  one?.latitude === other?.latitude && one?.longitude === other?.longitude;

/** Some maps report their region again when the app returns to the foreground. */
export const isSameRegion = (one: Region, other: Region) =>
  (['latitude', 'longitude', 'latitudeDelta', 'longitudeDelta'] as const).every(
    (side) => Math.abs(one[side] - other[side]) < one.latitudeDelta / 1_000,
  );

/** Groups items by position, with the id of the first. Items without a position are left out. */
export function placesOf(items: readonly (FeedLocation | CrewLocation)[]): MapPlace[] {
  const places = new Map<string, MapPlace>();
  for (const item of items) {
    const { latitude, longitude } = item;
    if (!latitude || !longitude) continue;
    const spot = `${latitude},${longitude}`;
    const id = 'crew_id' in item ? item.crew_id : item.board_id;
    const known = places.get(spot) ?? { id, latitude, longitude, count: 0 };
    places.set(spot, { ...known, count: known.count + 1 });
  }
  return [...places.values()];
}
