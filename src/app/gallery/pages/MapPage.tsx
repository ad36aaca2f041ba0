/*
 * Fills a map with 300 pins around the default region, to try clustering, choosing a pin, and
 * removing and restoring all pins at once. Markers are made in two steps: the plain pins depend on
 * the count alone, and the chosen one is then swapped in by its key. A press on the map hands back
 * that key.
 */
import { useMemo, useState } from 'react';
import { View } from 'react-native';
import {
  MAP_DEFAUL_LATITUDE,
  MAP_DEFAUL_LATITUDE_DELTA,
  MAP_DEFAUL_LONGITUDE,
  MAP_DEFAUL_LONGITUDE_DELTA,
} from '@/foundation/config';
import { CustomText } from '@/ui/basic/CustomText';
import { MapView } from '@/ui/map/MapView';
import type { MapMarker } from '@/ui/map/map.types';
import { CHOSEN_PIN_SIZE, PIN_FOOT, PIN_SIZE, Pin } from '@/ui/map/Pin';
import { Action } from '../Page';

const COUNT = 300;
const region = {
  latitude: MAP_DEFAUL_LATITUDE,
  longitude: MAP_DEFAUL_LONGITUDE,
  latitudeDelta: MAP_DEFAUL_LATITUDE_DELTA,
  longitudeDelta: MAP_DEFAUL_LONGITUDE_DELTA,
};

/**
 * Pin 0 lies in the centre, and each next one is 0.0008 degrees farther out and turned by 2.4
 * radians, about 137.5 degrees. Pin 299 is thus about 0.24 degrees from the centre.
 */
const pin = (index: number): MapMarker => ({
  key: String(index),
  // Arranged in a spiral, denser in the middle.
  latitude: region.latitude + 0.0008 * index * Math.cos(index * 2.4),
  longitude: region.longitude + 0.0008 * index * Math.sin(index * 2.4),
  size: PIN_SIZE,
  foot: PIN_FOOT,
  label: `${index + 1}번째 장소`,
  drawing: <Pin />,
});

/**
 * Key, place and label stay the same, so it is still the same marker to the map. Size and drawing
 * must change together.
 */
const chosen = (marker: MapMarker): MapMarker => ({
  ...marker,
  size: CHOSEN_PIN_SIZE,
  drawing: <Pin isChosen />,
  order: 1,
});

/** As many places as the community shows at once. */
export function MapPage() {
  const [count, setCount] = useState(COUNT);
  const [isClustered, setIsClustered] = useState(true);
  // The key is the pin's index as a string, so '0' is truthy and the first pin gets its text too:
  // '0' shows as 1, '4' as 5. The choice survives hiding the pins.
  const [chosenKey, choose] = useState<string>();
  const pins = useMemo(() => Array.from({ length: count }, (_, index) => pin(index)), [count]);
  // Pins that aren't chosen keep their objects, so a new choice changes two entries at most.
  const markers = useMemo(
    () => pins.map((marker) => (marker.key === chosenKey ? chosen(marker) : marker)),
    [pins, chosenKey],
  );
  return (
    <View style={{ flex: 1 }}>
      <MapView
        initialRegion={region}
        markers={markers}
        isClustered={isClustered}
        insets={{ top: 50, right: 50, bottom: 50, left: 50 }}
        onPressMarker={choose}
      />
      <View style={{ flexDirection: 'row', gap: 24, paddingHorizontal: 20, alignItems: 'center' }}>
        <Action title="마커 켜고 끄기" onPress={() => setCount(count ? 0 : COUNT)} />
        <Action title="묶고 풀기" onPress={() => setIsClustered(!isClustered)} />
        <CustomText>{chosenKey && `${Number(chosenKey) + 1}번째`}</CustomText>
      </View>
    </View>
  );
}
