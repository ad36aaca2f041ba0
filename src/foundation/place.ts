import type { Place } from '@/records';

/** What a place is called: by its name, else by an address. */
export const placeLabel = ({ name, road_address, jibun_address }: Partial<Place>): string =>
  name || road_address || jibun_address || '';

/** The same on maps, where a bare address will do. */
export const placeMapLabel = (place: Partial<Place>): string =>
  placeLabel(place) || place.address || '';

/** The next best text below the label, if there is one. */
export function placeDetail({ name, road_address, jibun_address }: Partial<Place>): string {
  if (name) return road_address || jibun_address || '';
  return (road_address && jibun_address) || '';
}

/** For the clipboard, each on a line of its own. */
export const placeCopyText = ({ name, road_address, jibun_address }: Partial<Place>): string =>
  [name, road_address, jibun_address].filter(Boolean).join('\n');
