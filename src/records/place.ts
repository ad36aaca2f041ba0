/** An administrative area; `dong` is its short name, `address` the full one. */
export type Area = { id: number; address: string; dong: string };

/** A named place or an address, with its position in degrees. */
export type Place = {
  name?: string;
  /** Street and number (도로명주소). */
  road_address?: string;
  /** The older kind of address, by district and lot number (지번주소). */
  jibun_address?: string;
  address?: string;
  latitude: number;
  longitude: number;
};
