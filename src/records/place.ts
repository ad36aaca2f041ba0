/** An administrative area; `dong` is its short name, `address` the full one. */
export type Area = { id: number; address: string; dong: string };

/** A named place or an address, with its position in degrees. */
export type Place = {
  name?: string;
  road_address?: string;
  jibun_address?: string;
  address?: string;
  latitude: number;
  longitude: number;
};
