/*
 * Shows posts and crews as a list or on a map, either as the root of the tab or as a pushed screen
 * with a filter. Route parameters and the stored location become one query per tab, and these
 * queries go to both the lists and the map. A reducer holds the open tab, the map and the cards,
 * and the map and the sheet send their events to it. The position of the list is derived from that
 * state, never set directly. The measured height of the filter rows flows back into the top inset
 * of both lists. Every switch of the map goes through one function, which stores, applies and
 * tracks it.
 */
import type { LegendListRef } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import { useEffect, useReducer, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CategoryFilteringList } from '@/components/filter/CategoryFilteringList';
import { useFilterRows } from '@/components/filter/useFilterRows';
import { SearchHeader } from '@/components/search/SearchHeader';
import { UploadBtn } from '@/components/upload/UploadBtn';
import { colors } from '@/foundation/colors';
import { SCREEN_COMMUNITY, SCREEN_MY_PROFILE_FEED } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { oneSignalAddTrigger, trackEvent } from '@/foundation/tracking/tracking';
import { push } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { readFirst } from '@/ui/basic/readFirst';
import { useListTop } from '@/ui/list/useListTop';
import { BottomSheetCommunityContents, TITLE_HEIGHT } from './BottomSheetCommunityContents';
import { CommunityTabs } from './CommunityTabs';
import { Crew } from './Crew';
import { communityQueries } from './communityQuery';
import {
  type CommunityTab,
  communityReducer,
  communityTabs,
  initialState,
  listPlace,
} from './communityState';
import { Feed } from './Feed';
import { CommunityMap } from './map/CommunityMap';
import { Scene } from './Scene';
import { useRequestedView } from './useRequestedView';

/** The root of the community tab. */
export const CommunityScreen = () => <Community type="tab" />;

/** Posts and crews with a filter from another screen. */
export const CommunityFilteringScreen = () => <Community type="detail" />;
export const FeedFilteringScreen = CommunityFilteringScreen;

/** Tab indexes of the search results. */
const CREW_RESULTS = 2;
const POST_RESULTS = 3;

const bookmarks = {
  label: strings.liked_feed,
  onPress: () => push(SCREEN_MY_PROFILE_FEED, { listType: 'like' }),
};
/**
 * Names of the tabs in tracking events. They are kept apart from the tab keys: the posts tab is
 * reported as "find".
 */
const reported = { posts: 'find', crews: 'crew' } as const;

/**
 * Posts and crews as lists or on a map, in the community tab and in pushed screens with a filter.
 */
const Community = observer(function Community({ type }: { type: 'tab' | 'detail' }) {
  const { DataStore, UserStore } = useStore();
  const [params] = useScreenParams(SCREEN_COMMUNITY);
  // The tab index counts only for the first state. Later requests arrive as "requested" events,
  // because a reducer doesn't run its initializer again. A missing or unknown index starts with
  // posts.
  const [state, dispatch] = useReducer(communityReducer, params.tabIndex, initialState);
  // Stays 0 until the filter list reports its height, so the first render has no inset for it.
  const [filterHeight, setFilterHeight] = useState(0);
  const rows = useFilterRows(filterHeight);
  // Each tab has its own list top, since both lists can be mounted at once and keep separate
  // scroll positions.
  const tops = { posts: useListTop<LegendListRef>(), crews: useListTop<LegendListRef>() };
  const { tab, isMapShown } = state;
  const isTab = type === 'tab';
  const safeBottom = useSafeAreaInsets().bottom;
  const bottom = isTab ? 0 : safeBottom;
  const place = listPlace(state);

  // The stores are read during an observed render, so another location or crew distance gives new
  // queries without further wiring.
  const queries = communityQueries(params, {
    areaId: UserStore.selectedLocationIdCommunity,
    crewDistance: DataStore.crewLocationDistance,
  });
  // The queries are new objects on each render, so the effect depends on their text instead. The
  // text covers both tabs: a filter that concerns only crews also closes the cards of a place with
  // posts. The run after mounting changes nothing, because the reducer returns the same state when
  // there are no cards.
  const filterText = JSON.stringify(queries);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs when the filter changes
  useEffect(() => dispatch({ type: 'filter' }), [filterText]);

  // Opening the map brings the filter rows back and moves both lists to the top, also the hidden
  // one, which would otherwise keep its old position. Closing the map returns early and leaves the
  // scroll positions alone.
  const switchMap = useMapSwitch(tab, (isShown) => {
    dispatch({ type: 'map', isShown });
    if (!isShown) return;
    rows.show();
    for (const each of communityTabs) tops[each].scrollToTop(false);
  });
  // A requested map only becomes pending at first. It opens through switchMap, so it is stored and
  // tracked like a press on the button, and the "map" event ends the pending state.
  useRequestedView(state.isMapPending, {
    onRequest: (tabIndex, isMapRequested) => {
      dispatch({ type: 'requested', tabIndex, isMapRequested });
      rows.show();
    },
    onOpenMap: () => switchMap(true),
  });
  // Tracks the tab that was pressed, as the state of this render still holds the previous one.
  // Pressing the open tab again closes its cards but doesn't request its markers again.
  const openTab = (next: CommunityTab) => {
    dispatch({ type: 'tab', tab: next });
    rows.show();
    trackEvent('top_tab', { type: reported[next] });
  };

  // Builds the props that both lists share. A list counts as raised only over the map, so without
  // the map it isn't reloaded for being up. The inset leaves room for the filter rows, and over
  // the map for the title too: rows of 90 give 90 + TITLE_HEIGHT.
  const scene = (each: CommunityTab) => ({
    type,
    query: queries[each],
    isRaised: isMapShown && place === 'up',
    topInset: filterHeight + (isMapShown ? TITLE_HEIGHT : 0),
    listTop: tops[each],
    onScroll: rows.onScroll,
    // The offset is read from the ref when the touch starts, since scrolling doesn't have to
    // render this component again.
    onTouchStart: () => rows.setScrollStart(tops[each].offset.current),
  });
  // Once opened, the map stays mounted, and closing it just raises the list again. Videos may play
  // only while the posts tab is open and its list is up, and the upload button is likewise left
  // out when the list is lowered or behind cards.
  return (
    <View style={styles.screen}>
      <SearchHeader
        hasBack={!isTab}
        searchTab={tab === 'posts' ? POST_RESULTS : CREW_RESULTS}
        bookmarks={bookmarks}
      />
      <CommunityTabs
        tab={tab}
        isMapShown={isMapShown}
        onPressTab={openTab}
        onPressMap={() => switchMap(!isMapShown)}
      />
      <View style={styles.area}>
        <View style={readFirst}>
          <CategoryFilteringList
            screen={tab === 'posts' ? 'feed' : 'crew'}
            type={type}
            locationIndex={UserStore.selectedLocationIndexCommunity}
            activityId={tab === 'posts' ? params.feedActivityId : params.crewActivityId}
            categoryIdList={tab === 'posts' ? params.feedCategoryIdList : params.crewCategoryIdList}
            feedActivityIdList={tab === 'posts' ? params.feedActivityIdList : undefined}
            joinStatusQuery={params.joinStatusQuery}
            sortingQuery={params.sortingQuery}
            isVisibleCategoryList={rows.areShown}
            setFilterComponentHeight={setFilterHeight}
          />
        </View>
        {state.hasOpenedMap && (
          <CommunityMap
            type={type}
            state={state}
            dispatch={dispatch}
            queries={queries}
            bottom={bottom}
          />
        )}
        <BottomSheetCommunityContents
          place={place}
          onPull={(isUp) => dispatch({ type: 'list', isUp })}
          isVisibleMapView={isMapShown}
          filterComponentHeight={filterHeight}
          isVisibleCategoryList={rows.areShown}
          safeAreaInsetsBottom={bottom}
          listTop={tops[tab]}
        >
          <Scene isShown={tab === 'posts'}>
            <Feed {...scene('posts')} canPlay={tab === 'posts' && place === 'up'} />
          </Scene>
          <Scene isShown={tab === 'crews'}>
            <Crew {...scene('crews')} />
          </Scene>
        </BottomSheetCommunityContents>
      </View>
      {isTab && place === 'up' && <UploadBtn screen="community" />}
    </View>
  );
});

/** Shows or hides the map, and stores the choice for the next start. */
function useMapSwitch(tab: CommunityTab, onSwitch: (isShown: boolean) => void) {
  const { CommunityStore } = useStore();
  return (isShown: boolean) => {
    // Uses the tab of the latest render. The choice is stored before the state changes, and only
    // opening sets the OneSignal trigger, while both directions are tracked.
    const type = reported[tab];
    CommunityStore.setIsVisibleMapViewHistory(isShown);
    onSwitch(isShown);
    trackEvent(isShown ? 'open_map' : 'close_map', { type });
    if (isShown) oneSignalAddTrigger('open_map', type);
  };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  area: { flex: 1, overflow: 'hidden' },
});
