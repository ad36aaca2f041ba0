import type { ReactNode, Ref } from 'react';

/** In degrees. */
export type Point = { latitude: number; longitude: number };
/** A centre, and the visible span from edge to edge. */
export type Region = Point & { latitudeDelta: number; longitudeDelta: number };
/** The parts of the map, in points, that are covered by something else. */
export type Insets = { top: number; right: number; bottom: number; left: number };

export type MapMarker = Point & {
  key: string;
  /** The marker's drawing, the same on phones and in browsers. */
  drawing: ReactNode;
  /** Width and height of the drawing. */
  size: number;
  /**
   * The vertical position of the place within the drawing: 1 is its lower edge, the middle is the
   * default.
   */
  foot?: number;
  /** Accessibility label. */
  label: string;
  /** Can't be tapped. */
  isInert?: boolean;
  /** Markers with a higher order are drawn above others. */
  order?: number;
  /** Excluded from clusters. */
  isAlone?: boolean;
};

export type MapHandle = {
  /** Moves the camera so that the region fits between the insets. */
  show: (region: Region, options?: { insets?: Insets; isAnimated?: boolean }) => void;
};

export type MapSurfaceProps = {
  ref?: Ref<MapHandle>;
  initialRegion: Region;
  markers: readonly MapMarker[];
  /** A static map without gestures. */
  isStill?: boolean;
  onPressMarker: (marker: MapMarker) => void;
  /** Called after each camera move, including the first. */
  onRegionChange: (region: Region) => void;
};
