import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { labels } from '@/ui/basic/labels';
import type { MapMarker, Point } from '@/ui/map/map.types';
import { CHOSEN_PIN_SIZE, PIN_FOOT, PIN_SIZE, Pin } from '@/ui/map/Pin';
import type { CommunityTab } from '../communityState';
import type { MapPlace } from './mapPlaces';

const names: Record<CommunityTab, string> = { posts: strings.post, crews: strings.crew };

export const placeMarker = (tab: CommunityTab, place: MapPlace): MapMarker => ({
  key: String(place.id),
  latitude: place.latitude,
  longitude: place.longitude,
  size: PIN_SIZE,
  foot: PIN_FOOT,
  label: labels.placeCount(names[tab], place.count),
  drawing: <Pin />,
});

export const chosenMarker = (marker: MapMarker): MapMarker => ({
  ...marker,
  size: CHOSEN_PIN_SIZE,
  drawing: <Pin isChosen />,
  order: 1,
});

const SIZE = 20;

/** The marker of the phone's own position. */
export const positionMarker = ({ latitude, longitude }: Point): MapMarker => ({
  key: 'position',
  latitude,
  longitude,
  size: SIZE,
  label: labels.ownPosition,
  isInert: true,
  drawing: <View style={styles.position} />,
  order: 2,
  isAlone: true,
});

const styles = StyleSheet.create({
  position: {
    width: SIZE,
    height: SIZE,
    borderWidth: 3,
    borderRadius: SIZE / 2,
    borderColor: colors.$white,
    backgroundColor: colors.$txt_hyperlink,
    boxShadow: `0 1px 4px ${colors.$black_a40}`,
  },
});
