import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { placeDetail, placeMapLabel } from '@/foundation/place';
import { strings } from '@/foundation/strings';
import type { Place } from '@/records';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { MapPicture } from './MapPicture';
import { MapView } from './MapView';
import { ModalMapView } from './ModalMapView';
import { PIN_FOOT, PIN_SIZE, Pin } from './Pin';
import { regionOf } from './regions';

type LocationMapProps = {
  location: Partial<Place>;
  /** Shows a map preview instead of a row. */
  isVisibleMapview?: boolean;
  /** Shows the place's name above it. */
  isVisibleAddress?: boolean;
  /** Called when the full-screen map opens, and when it has closed. */
  toggleIsVisibleModalMapView?: (isVisible: boolean) => void;
};

/** The location of a product or post; tapping it opens a full-screen map. */
export function LocationMap({
  location,
  isVisibleMapview = false,
  isVisibleAddress = false,
  toggleIsVisibleModalMapView,
}: LocationMapProps) {
  const [isOpen, setIsOpen] = useState(false);
  const toggle = (isVisible: boolean) => {
    setIsOpen(isVisible);
    toggleIsVisibleModalMapView?.(isVisible);
  };
  const open = () => toggle(true);
  return (
    <View>
      {isVisibleAddress && <AddressLine location={location} onPress={open} />}
      {isVisibleMapview ? (
        <Preview location={location} onPress={open} />
      ) : (
        <PlaceRow location={location} onPress={open} />
      )}
      {isOpen && <ModalMapView location={location} onRequestClose={() => toggle(false)} />}
    </View>
  );
}

type PartProps = { location: Partial<Place>; onPress: () => void };

function AddressLine({ location, onPress }: PartProps) {
  return (
    <View style={styles.addressLine}>
      <CustomText style={styles.addressTitle}>{strings.trade_experience_place}</CustomText>
      <Pressable accessibilityRole="button" style={styles.address} onPress={onPress}>
        <CustomText style={styles.addressText}>{placeMapLabel(location)}</CustomText>
        <Icon name="chevronRight" size={20} />
      </Pressable>
    </View>
  );
}

function PlaceRow({ location, onPress }: PartProps) {
  const detail = placeDetail(location);
  return (
    <Pressable accessibilityRole="button" style={[styles.box, styles.row]} onPress={onPress}>
      <View>
        <MapPicture />
        <View style={styles.pinned}>
          <Pin />
        </View>
      </View>
      <View style={styles.texts}>
        <CustomText fontWeight="medium" style={styles.label} props={{ numberOfLines: 1 }}>
          {placeMapLabel(location) || strings.location_add}
        </CustomText>
        {Boolean(detail) && (
          <CustomText style={styles.detail} props={{ numberOfLines: 1 }}>
            {detail}
          </CustomText>
        )}
      </View>
      <Icon name="chevronRight" size={20} style={styles.arrow} />
    </Pressable>
  );
}

/** Mounts the map only while its screen is focused. */
function Preview({ location, onPress }: PartProps) {
  const isFocused = useIsFocused();
  const region = regionOf(location);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${placeMapLabel(location)} ${strings.map_open}`}
      style={[styles.box, styles.preview]}
      onPress={onPress}
    >
      {isFocused && (
        <View style={styles.map} aria-hidden>
          <MapView key={`${region.latitude}_${region.longitude}`} initialRegion={region} isStill />
          <View style={[styles.pinned, styles.pointing]}>
            <Pin />
          </View>
        </View>
      )}
      <View style={styles.open}>
        <Icon name="map" size={16} />
        <CustomText fontWeight="medium" style={styles.openText}>
          {strings.map_open}
        </CustomText>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
    backgroundColor: colors.$white,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: 2, paddingHorizontal: 12 },
  label: { ...typeScale.card },
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
  arrow: { marginRight: 12 },
  preview: { height: 112, marginTop: 7 },
  map: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  pinned: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  /** Moves the pin's foot to the middle, where the place is. */
  pointing: { transform: [{ translateY: PIN_SIZE * (0.5 - PIN_FOOT) }] },
  open: {
    position: 'absolute',
    right: 6,
    bottom: 6,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 5,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
    backgroundColor: colors.$white,
  },
  openText: { ...typeScale.detail },
  addressLine: { flexDirection: 'row', alignItems: 'center' },
  addressTitle: { ...typeScale.body, minWidth: 91, paddingRight: 8, color: colors.$txt_secondary },
  address: { flex: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 4 },
  addressText: { ...typeScale.body, flex: 1 },
});
