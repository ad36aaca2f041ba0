import { useEffect, useMemo, useState } from 'react';
import { getBoardLocations } from '@/api/boards';
import { getCrewLocations } from '@/api/crews';
import { encryptedLocation } from '@/foundation/location';
import { sameId } from '@/foundation/sameId';
import { useEvent } from '@/foundation/useEvent';
import { useWhenSeen } from '@/navigation/useWhenSeen';
import type { CrewLocation, FeedLocation } from '@/records';
import type { Query } from '@/stores/paged';
import { useStore } from '@/stores/root';
import { type ListSource, PagedList } from '@/stores/usePagedList';
import { useListFailure } from '@/ui/list/useListFailure';
import { useRecordEventsWhenFocused } from '@/ui/list/useRecordEventsWhenFocused';
import type { Region } from '@/ui/map/map.types';
import type { CommunityTab } from '../communityState';
import { boxAround, isSameSpot, type MapPlace, placesOf } from './mapPlaces';

/** The maximum number of markers. */
const MAX_MARKERS = 300;

type Source = ListSource<FeedLocation> | ListSource<CrewLocation>;
type MapPlacesOptions = {
  type: 'tab' | 'detail';
  query: Query;
  /** A new object reloads the markers. The old ones stay until the new ones have arrived. */
  region?: Region;
  isMapShown: boolean;
  onLoaded: () => void;
};

/** Loads the markers for the map's region. */
export function useMapPlaces(
  tab: CommunityTab,
  { type, query, region, isMapShown, onLoaded }: MapPlacesOptions,
): readonly MapPlace[] {
  const source = useSource(tab, type);
  const showFailure = useListFailure();
  const [list] = useState(
    () =>
      new PagedList<FeedLocation | CrewLocation>({
        ...(source as ListSource<FeedLocation | CrewLocation>),
        // Shows no toast without a connection: the user sees that no markers appear.
        onFailure: showFailure,
      }),
  );
  const load = useEvent(async (around: Region): Promise<boolean> => {
    const box = encryptedLocation({ bounding_box: boxAround(around) });
    return box !== undefined && list.load({ ...query, ...box, page_size: MAX_MARKERS });
  });
  const reportLoaded = useEvent(onLoaded);
  const queryText = JSON.stringify(query);
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads when the query changes
  useEffect(() => {
    if (region) load(region).then((hasLoaded) => hasLoaded && reportLoaded());
  }, [region, queryText]);
  // Otherwise they would be missing until the user moves the map.
  const retryFailed = useEvent(() => {
    if (list.failure) list.retry();
  });
  useWhenSeen(() => isMapShown && retryFailed());
  useEffect(() => {
    if (isMapShown) retryFailed();
  }, [isMapShown]);
  const markerOf = (id?: number) =>
    list.items.find((item) => 'board_id' in item && sameId(item.board_id, id));
  // Markers contain neither writer nor visibility, so they are reloaded after a block or a change
  // of membership. The cards stay.
  useRecordEventsWhenFocused(
    (notify) => ({
      created: (kind) => (kind === 'post' || kind === 'crew') && notify(),
      postRemoved: notify,
      crewRemoved: notify,
      // Only events with the whole post contain its position.
      post: ({ id, category, location }) =>
        category && tab === 'posts' && !isSameSpot(location, markerOf(id)) && notify(),
      blocked: notify,
      crew: ({ is_crew_member }) => is_crew_member !== undefined && notify(),
    }),
    () => region && load(region),
  );
  useEffect(() => () => list.cancel(), [list]);
  const { items } = list;
  return useMemo(() => placesOf(items), [items]);
}

/** The tab's markers are in the stores, those of a pushed screen are its own. */
function useSource(tab: CommunityTab, type: 'tab' | 'detail'): Source {
  const { FeedStore, CrewStore } = useStore();
  const sources: Record<CommunityTab, Record<typeof type, Source>> = {
    posts: {
      tab: {
        items: () => FeedStore.feedLocationList,
        load: FeedStore.getBoardLocationsAsync,
      },
      detail: { name: 'getBoardLocationsFiltering', read: getBoardLocations },
    },
    crews: {
      tab: {
        items: () => CrewStore.crewLocationList,
        load: CrewStore.getCrewLocationsAsync,
      },
      detail: { name: 'getCrewLocationsFiltering', read: getCrewLocations },
    },
  };
  return sources[tab][type];
}
