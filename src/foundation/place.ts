import type { Place } from '@/records';

/** A place's name, or its address if it has none. */
export const placeLabel = ({ name, road_address, jibun_address }: Partial<Place>): string =>
  name || road_address || jibun_address || '';

/** The same for maps, where the address alone is enough. */
export const placeMapLabel = (place: Partial<Place>): string =>
  placeLabel(place) || place.address || '';

/** The second line below `placeLabel`, if there is more to tell. */
export function placeDetail({ name, road_address, jibun_address }: Partial<Place>): string {
  if (name) return road_address || jibun_address || '';
  return (road_address && jibun_address) || '';
}

/** For the clipboard: name and addresses, one per line. */
export const placeCopyText = ({ name, road_address, jibun_address }: Partial<Place>): string =>
  [name, road_address, jibun_address].filter(Boolean).join('\n');
