/*
 * Draws the map with Leaflet in the browser while React renders the marker drawings into it. The
 * library is loaded on demand; once it is there, an effect opens the map in an empty box and puts
 * it into state. That state mounts the markers and rebuilds the handle. Each marker adds an icon
 * element to the map and fills it through a portal. Camera requests go through `show` to Leaflet,
 * and its `moveend` event brings the resulting region back to the parent.
 */
import type { Map as LeafletMap } from 'leaflet';
import { memo, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAP_TILE_URL } from '@/foundation/config';
import { retryUntilLoaded } from '@/foundation/retryUntilLoaded';
import { useEvent } from '@/foundation/useEvent';
import { writeStyle } from './leafletStyle';
import type { MapMarker, MapSurfaceProps, Region } from './map.types';
import { touchTarget } from './touchTarget';

type Leaflet = typeof import('leaflet');

/** Tiles are enlarged beyond this zoom level. */
const MAX_TILE_ZOOM = 18;
const MAX_ZOOM = 21;

/** A Leaflet map with markers rendered by React. Browsers load it as a separate chunk. */
export function MapSurface({
  ref,
  initialRegion,
  markers,
  isStill = false,
  onPressMarker,
  onRegionChange,
}: MapSurfaceProps) {
  const leaflet = useLeaflet();
  const box = useRef<View>(null);
  const [map, setMap] = useState<LeafletMap>();
  /** The region requested before the map was ready. */
  const start = useRef(initialRegion);
  const reportRegion = useEvent(onRegionChange);

  // Depends on the library alone, so a new `initialRegion` or callback doesn't reopen the map.
  useEffect(() => {
    if (!leaflet) return;
    const element = box.current as unknown as HTMLElement;
    const opened = leaflet.map(element, {
      attributionControl: false,
      zoomControl: false,
      // Otherwise a static map could take the focus.
      keyboard: false,
      maxZoom: MAX_ZOOM,
    });
    // Listens before the first `fitBounds`, because that call already fires `moveend` and the
    // first region has to be reported too.
    opened.on('moveend', () => reportRegion(regionOf(opened)));
    opened.fitBounds(boundsOf(start.current), { animate: false });
    leaflet
      .tileLayer(MAP_TILE_URL, { maxNativeZoom: MAX_TILE_ZOOM, maxZoom: MAX_ZOOM })
      .addTo(opened);
    // A covered map has no size, and has to be restored afterwards.
    const sizes = new ResizeObserver(
      () => element.offsetWidth > 0 && opened.invalidateSize({ animate: false }),
    );
    sizes.observe(element);
    // Only now do the markers mount, as they need an opened map to be added to.
    setMap(opened);
    // The observer goes first, so that it can't resize a map that has been removed.
    return () => {
      sizes.disconnect();
      opened.remove();
    };
  }, [leaflet]);

  // `show` closes over `map`, so the handle is rebuilt when the map opens. Until then a request
  // only replaces the starting region, and the last one wins.
  useImperativeHandle(
    ref,
    () => ({
      show: (region, { insets, isAnimated = true } = {}) => {
        if (!map) start.current = region;
        map?.fitBounds(boundsOf(region), {
          animate: isAnimated,
          paddingTopLeft: [insets?.left ?? 0, insets?.top ?? 0],
          paddingBottomRight: [insets?.right ?? 0, insets?.bottom ?? 0],
        });
      },
    }),
    [map],
  );

  // Leaflet owns the content of the inner box, so React gives it no children. The markers stand
  // beside it and return portals.
  return (
    <View style={[styles.ground, isStill && styles.still]}>
      <View ref={box} style={StyleSheet.absoluteFill} />
      {leaflet &&
        map &&
        markers.map((marker) => (
          <OwnMarker
            key={marker.key}
            leaflet={leaflet}
            map={map}
            marker={marker}
            onPress={onPressMarker}
          />
        ))}
    </View>
  );
}

/**
 * Shared by all maps on the page, so the import and the style rules are requested once, by the
 * first map.
 */
let library: Promise<Leaflet> | undefined;

async function loadLeaflet(): Promise<Leaflet> {
  const loaded = await retryUntilLoaded(() => import('leaflet'));
  // Written before the promise resolves, so the rules are in the page before a map opens.
  writeStyle();
  return loaded.default ?? loaded;
}

function useLeaflet(): Leaflet | undefined {
  const [leaflet, setLeaflet] = useState<Leaflet>();
  useEffect(() => {
    library ??= loadLeaflet();
    library.then(setLeaflet);
  }, []);
  return leaflet;
}

const OwnMarker = memo(function OwnMarker({
  leaflet,
  map,
  marker,
  onPress,
}: {
  leaflet: Leaflet;
  map: LeafletMap;
  marker: MapMarker;
  onPress: MapSurfaceProps['onPressMarker'];
}) {
  const { latitude, longitude, drawing, label, isInert = false, order = 0 } = marker;
  const { side, foot } = touchTarget(marker);
  const [element, setElement] = useState<HTMLElement>();
  const press = useEvent(() => onPress(marker));

  useEffect(() => {
    // The anchor is the pixel of the icon that lies on the place. A pressable marker of size 40
    // with foot 0.875 gets side 48 and foot 0.8125, so its anchor is [24, 39].
    const icon = leaflet.divIcon({
      className: '',
      iconSize: [side, side],
      iconAnchor: [side / 2, side * foot],
    });
    // Leaflet stacks markers by their vertical pixel position. The factor of 1,000 lets `order`
    // outweigh that unless markers are further apart than this.
    const added = leaflet.marker([latitude, longitude], {
      icon,
      interactive: !isInert,
      keyboard: !isInert,
      zIndexOffset: order * 1_000,
    });
    // The icon element exists only once the marker is on the map, so `getElement` has to come
    // after `addTo`.
    added.on('click', press).addTo(map);
    const drawn = added.getElement();
    drawn?.setAttribute('aria-label', label);
    if (isInert) drawn?.setAttribute('role', 'img');
    // Only the keyboard may focus markers: the map scrolls to a focused marker, away from where it
    // was clicked.
    drawn?.addEventListener('mousedown', (event) => event.preventDefault());
    setElement(drawn);
    // Leaflet writes the transform anew when it zooms, so it is flattened now and again after each
    // zoom.
    const rest = () => drawn && layFlat(drawn);
    rest();
    map.on('zoomend', rest);
    // A change in the dependencies replaces the whole icon. `drawing` isn't among them: a new
    // drawing alone only renders the portal again.
    return () => {
      map.off('zoomend', rest);
      added.remove();
    };
  }, [leaflet, map, latitude, longitude, side, foot, label, isInert, order]);

  return element && createPortal(drawing, element);
});

/**
 * Leaflet positions markers with `translate3d`, which makes each its own layer that browsers draw
 * separately while dragging. With 2D transforms, hundreds of markers move as one layer.
 */
function layFlat({ style }: HTMLElement): void {
  // Turns `translate3d(12px, 80px, 0px)` into `translate(12px, 80px)`; a transform of another form
  // stays as it is.
  style.transform = style.transform.replace(/translate3d\((.+), 0px\)/, 'translate($1)');
}

/**
 * The south-western corner comes first, then the north-eastern one. Latitude 37 with a delta of 2
 * spans 36 to 38.
 */
const boundsOf = ({
  latitude,
  longitude,
  latitudeDelta,
  longitudeDelta,
}: Region): [[number, number], [number, number]] => [
  [latitude - latitudeDelta / 2, longitude - longitudeDelta / 2],
  [latitude + latitudeDelta / 2, longitude + longitudeDelta / 2],
];

/**
 * The centre is asked for separately: in the Mercator projection it isn't halfway between the
 * northern and southern latitudes.
 */
function regionOf(map: LeafletMap): Region {
  const bounds = map.getBounds();
  const { lat, lng } = map.getCenter();
  return {
    latitude: lat,
    longitude: lng,
    latitudeDelta: bounds.getNorth() - bounds.getSouth(),
    longitudeDelta: bounds.getEast() - bounds.getWest(),
  };
}

/**
 * `zIndex: 0` keeps the z-indexes of Leaflet's panes inside the map, so they can't cover what lies
 * above it.
 */
const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: colors.$gray10, zIndex: 0 },
  still: { pointerEvents: 'none' },
});
