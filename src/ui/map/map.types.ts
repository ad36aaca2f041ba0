import type { ReactNode, Ref } from 'react';

/** Degrees. */
export type Point = { latitude: number; longitude: number };
/** A centre, and how much is in sight around it from edge to edge. */
export type Region = Point & { latitudeDelta: number; longitudeDelta: number };
/** Points of the screen that something else covers. */
export type Insets = { top: number; right: number; bottom: number; left: number };

export type MapMarker = Point & {
  key: string;
  /** Its own drawing, the same on phones and in browsers. */
  drawing: ReactNode;
  /** Width and height of the drawing. */
  size: number;
  /** How far down the drawing its place lies: in the middle, if left out, and 1 is the lower edge. */
  foot?: number;
  /** What a screen reader says. A marker without a name can't be pressed. */
  label?: string;
  /** Above the others, the highest last. */
  order?: number;
  /** Never part of a cluster. */
  isAlone?: boolean;
};

export type MapHandle = {
  /** Moves the camera until the region lies between the insets. */
  show: (region: Region, options?: { insets?: Insets; isAnimated?: boolean }) => void;
};

export type MapSurfaceProps = {
  ref?: Ref<MapHandle>;
  initialRegion: Region;
  markers: readonly MapMarker[];
  /** A picture of the map, which nobody moves. */
  isStill?: boolean;
  onPressMarker: (marker: MapMarker) => void;
  /** After each move has come to rest, the first one included. */
  onRegionChange: (region: Region) => void;
};
