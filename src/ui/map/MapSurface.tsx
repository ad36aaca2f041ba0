import { memo, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import NativeMap, { Marker } from 'react-native-maps';
import { colors } from '@/foundation/colors';
import { AOS_MAP_KEY } from '@/foundation/config';
import type { MapMarker, MapSurfaceProps, Region } from './map.types';
import { touchTarget } from './touchTarget';

/** Duration of camera moves in milliseconds, the same as in browsers. */
const CAMERA_DURATION = 250;
/**
 * Milliseconds for which a changed marker's drawing is copied into the map repeatedly
 * (`tracksViewChanges`), until it is surely there.
 */
const DRAWN_AFTER = 500;
/** The same after the map has first come to rest. */
const SETTLED_AFTER = 33;

/** Without a key, Android's maps crash the app. */
const canOpen = Platform.OS !== 'android' || Boolean(AOS_MAP_KEY);

/** The system's native map. */
export function MapSurface(props: MapSurfaceProps) {
  return canOpen ? <OpenMap {...props} /> : <View style={styles.ground} />;
}

function OpenMap({
  ref,
  initialRegion,
  markers,
  isStill = false,
  onPressMarker,
  onRegionChange,
}: MapSurfaceProps) {
  const map = useRef<NativeMap>(null);
  const isReady = useRef(false);
  /** The last move that was asked for before the map was ready: Google's maps ignore it then. */
  const firstMove = useRef<() => void>(undefined);
  const [hasRested, setHasRested] = useState(false);
  const isSettled = useRested(hasRested, SETTLED_AFTER);
  useImperativeHandle(
    ref,
    () => ({
      show: (region, { insets, isAnimated = true } = {}) => {
        const move = () => {
          if (insets) {
            map.current?.fitToCoordinates(cornersOf(region), {
              edgePadding: insets,
              animated: isAnimated,
            });
          } else map.current?.animateToRegion(region, isAnimated ? CAMERA_DURATION : 0);
        };
        if (isReady.current) move();
        else firstMove.current = move;
      },
    }),
    [],
  );
  return (
    <NativeMap
      ref={map}
      style={styles.ground}
      initialRegion={initialRegion}
      liteMode={isStill}
      showsIndoors={false}
      showsMyLocationButton={false}
      showsCompass={false}
      showsScale={false}
      toolbarEnabled={false}
      moveOnMarkerPress={false}
      rotateEnabled={false}
      pitchEnabled={false}
      onMapReady={() => {
        isReady.current = true;
        firstMove.current?.();
      }}
      onRegionChangeComplete={(region) => {
        setHasRested(true);
        onRegionChange(acrossDateLine(region));
      }}
    >
      {markers.map((marker) => (
        <OwnMarker
          key={marker.key}
          marker={marker}
          isRedrawn={!isSettled && !isStill}
          onPress={onPressMarker}
        />
      ))}
    </NativeMap>
  );
}

const OwnMarker = memo(function OwnMarker({
  marker,
  isRedrawn,
  onPress,
}: {
  marker: MapMarker;
  isRedrawn: boolean;
  onPress: MapSurfaceProps['onPressMarker'];
}) {
  const { latitude, longitude, drawing, label, isInert = false, order } = marker;
  const { side, foot } = touchTarget(marker);
  const isDrawn = useRested(marker, DRAWN_AFTER);
  return (
    <Marker
      coordinate={{ latitude, longitude }}
      anchor={{ x: 0.5, y: foot }}
      // iOS has no anchor: it centres the marker on the place.
      centerOffset={{ x: 0, y: (0.5 - foot) * side }}
      zIndex={order}
      accessibilityRole={isInert ? 'image' : 'button'}
      accessibilityLabel={label}
      tracksViewChanges={isRedrawn || !isDrawn}
      onPress={() => !isInert && onPress(marker)}
    >
      <View style={[styles.marker, { width: side, height: side }]}>{drawing}</View>
    </Marker>
  );
});

/** True once the value hasn't changed for `delay` milliseconds. */
function useRested(value: unknown, delay: number): boolean {
  const [settled, setSettled] = useState<unknown>();
  useEffect(() => {
    if (!value) return;
    const timer = setTimeout(() => setSettled(value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return Boolean(value) && settled === value;
}

/** Google's maps subtract the western edge from the eastern one, also across the 180th meridian. */
const acrossDateLine = (region: Region): Region =>
  region.longitudeDelta < 0 ? { ...region, longitudeDelta: region.longitudeDelta + 360 } : region;

const cornersOf = ({ latitude, longitude, latitudeDelta, longitudeDelta }: Region) =>
  [-1, 1].map((side) => ({
    latitude: latitude + (side * latitudeDelta) / 2,
    longitude: longitude + (side * longitudeDelta) / 2,
  }));

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: colors.$gray10 },
  marker: { alignItems: 'center', justifyContent: 'center' },
});
