import { useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { type Dispatch, useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { SearchCrewListItem } from '@/components/crew/SearchCrewListItem';
import { FeedListItem } from '@/components/post/FeedListItem';
import { colors } from '@/foundation/colors';
import { continueReadingAt } from '@/platform/window/readerFocus';
import { inertWhen } from '@/ui/basic/inertWhen';
import { MapView } from '@/ui/map/MapView';
import type { MapHandle, Region } from '@/ui/map/map.types';
import type { communityQueries } from '../communityQuery';
import { type CommunityEvent, type CommunityState, listPlace } from '../communityState';
import { CardPager } from './CardPager';
import { chosenMarker, placeMarker, positionMarker } from './mapMarkers';
import { defaultRegion, isSameRegion, isSameSpot, regionAt } from './mapPlaces';
import { useMapPlaces } from './useMapPlaces';
import { usePlaceCards } from './usePlaceCards';
import { usePosition } from './usePosition';

const insets = { top: 150, right: 50, bottom: 150, left: 50 };

type CommunityMapProps = {
  type: 'tab' | 'detail';
  state: CommunityState;
  dispatch: Dispatch<CommunityEvent>;
  queries: ReturnType<typeof communityQueries>;
  /** Space below the cards. */
  bottom: number;
};

/** A map of posts or crews. Tapping a marker shows what is there. */
export const CommunityMap = observer(function CommunityMap({
  type,
  state,
  dispatch,
  queries,
  bottom,
}: CommunityMapProps) {
  const { tab, isMapShown, chosen, markerRegions, cards, cardsVersion } = state;
  const map = useRef<MapHandle>(null);
  const onLoaded = () => dispatch({ type: 'markers' });
  const posts = useMapPlaces('posts', {
    type,
    query: queries.posts,
    region: markerRegions.posts,
    isMapShown,
    onLoaded,
  });
  const crews = useMapPlaces('crews', {
    type,
    query: queries.crews,
    region: markerRegions.crews,
    isMapShown,
    onLoaded,
  });
  const places = tab === 'posts' ? posts : crews;
  usePlaceCards(state, queries[tab], dispatch);

  const start = useRef<Region>(undefined);
  const position = usePosition(isMapShown, (found) => {
    // Don't move the map if the user has moved it meanwhile.
    if (start.current && !isSameRegion(start.current, state.region)) return;
    map.current?.show(found ? regionAt(found) : defaultRegion);
    if (!found) dispatch({ type: 'region', region: defaultRegion });
  });

  const pins = useMemo(() => places.map((place) => placeMarker(tab, place)), [places, tab]);
  const own = useMemo(() => (position ? [positionMarker(position)] : []), [position]);
  // Compares positions, because a marker's id is that of a post, which may have been deleted.
  const chosenKey = String(places.find((place) => isSameSpot(place, chosen))?.id);
  const markers = useMemo(
    () => [...pins.map((pin) => (pin.key === chosenKey ? chosenMarker(pin) : pin)), ...own],
    [pins, chosenKey, own],
  );
  const navigation = useNavigation();
  const firstCard = useRef<View>(null);
  // They follow all markers, which a screen reader would go through first.
  useEffect(() => {
    if (chosen && navigation.isFocused()) return continueReadingAt(firstCard);
  }, [chosen, navigation]);
  const refOf = (index: number) => (index === 0 ? firstCard : undefined);
  const shownCards =
    tab === 'posts'
      ? cards.posts.map((post, index) => (
          <FeedListItem
            key={post.id}
            ref={refOf(index)}
            data={post}
            screen="map"
            entryPoint="find"
          />
        ))
      : cards.crews.map((crew, index) => (
          <View key={crew.id} style={styles.crew}>
            <SearchCrewListItem ref={refOf(index)} data={crew} />
          </View>
        ));
  return (
    <View style={StyleSheet.absoluteFill} {...inertWhen(listPlace(state) === 'up')}>
      <MapView
        ref={map}
        initialRegion={defaultRegion}
        markers={markers}
        isClustered
        insets={insets}
        onPressMarker={(key) => {
          const place = places.find(({ id }) => String(id) === key);
          if (place) dispatch({ type: 'press', place });
        }}
        onRegionChange={(region) => {
          start.current ??= region;
          dispatch({ type: 'region', region });
        }}
      />
      {shownCards.length > 0 && <CardPager key={cardsVersion} cards={shownCards} bottom={bottom} />}
    </View>
  );
});

const styles = StyleSheet.create({
  crew: {
    flexGrow: 1,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
});
