import { type Ref, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { createClusters, isCluster } from './clusters';
import { MapSurface } from './MapSurface';
import type { Insets, MapHandle, MapMarker, Region } from './map.types';

type MapViewProps = {
  ref?: Ref<MapHandle>;
  initialRegion: Region;
  /** Pass the same objects between renders: only new ones are drawn. */
  markers?: readonly MapMarker[];
  isClustered?: boolean;
  /** Margins around the markers of a tapped cluster. */
  insets?: Insets;
  /** A static map without gestures. */
  isStill?: boolean;
  onPressMarker?: (key: string) => void;
  /** Called after each camera move, including the first. */
  onRegionChange?: (region: Region) => void;
};

const noMarkers: readonly MapMarker[] = [];

/**
 * The app's map with custom markers. It fills its parent, and its code is loaded when first shown.
 */
export function MapView({
  ref,
  initialRegion,
  markers = noMarkers,
  isClustered = false,
  insets,
  isStill,
  onPressMarker,
  onRegionChange,
}: MapViewProps) {
  const { width } = useWindowDimensions();
  const surface = useRef<MapHandle>(null);
  useImperativeHandle(ref, () => ({ show: (...to) => surface.current?.show(...to) }), []);
  const [region, setRegion] = useState(initialRegion);
  const seenIn = useMemo(() => isClustered && createClusters(markers), [markers, isClustered]);
  const shown = useMemo(
    () => (seenIn ? seenIn(region, width) : markers),
    [seenIn, region, width, markers],
  );
  const press = useEvent((marker: MapMarker) => {
    if (isCluster(marker)) surface.current?.show(marker.regionOfAll(), { insets });
    else onPressMarker?.(marker.key);
  });
  return (
    <MapSurface
      ref={surface}
      initialRegion={initialRegion}
      markers={shown}
      isStill={isStill}
      onPressMarker={press}
      onRegionChange={(next) => {
        if (isClustered) setRegion(next);
        onRegionChange?.(next);
      }}
    />
  );
}
