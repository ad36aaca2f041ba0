/*
 * Shows the area search in two modes: interest areas get a keyword field and, until a search has
 * been made, the history; the activity area starts with a search around the phone and has no
 * field. One `search` object from `useAreaSearch` is shared by the nearby button, the history, the
 * results and the waiting cover, so a search started in one of them shows in the others. A tapped
 * row goes through `useAreaPick`, and `onPicked` is called only when that resolves with an
 * outcome.
 */
import type { LegendListRef } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import type { Area } from '@/records';
import { useStore } from '@/stores/root';
import { BackButton } from '@/ui/basic/BackButton';
import { Heading } from '@/ui/basic/Heading';
import { Loader } from '@/ui/basic/Loader';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';
import { EmptyState } from '@/ui/list/ListState';
import { PagedListView } from '@/ui/list/PagedListView';
import { useListTop } from '@/ui/list/useListTop';
import { HeaderBand } from '@/ui/page/HeaderBand';
import { SearchField } from '../search/SearchField';
import { SearchKeywordHistoryListItem } from '../search/SearchKeywordHistoryListItem';
import { AreaRow } from './AreaRow';
import { NearbyAreasButton } from './NearbyAreasButton';
import { type PickOutcome, useAreaPick } from './useAreaPick';
import { type AreaSearch as Search, useAreaSearch } from './useAreaSearch';
import { WaitingForAreas } from './WaitingForAreas';

type AreaSearchProps = {
  /**
   * Adds an interest area, which can be anywhere. Otherwise the activity area changes, which has to
   * be nearby.
   */
  isInterest: boolean;
  /** The list that opened the search; crews use a search radius of their own. */
  screen?: string;
  /**
   * Called once the area is stored or found among the user's areas. A pick that fails, or that a
   * later one replaces, isn't reported.
   */
  onPicked: (area: Area, outcome: PickOutcome) => void;
  onPressBack: () => void;
};

/** Searches for areas and adds the chosen one to the user's. */
export const AreaSearch = observer(function AreaSearch({
  isInterest,
  screen,
  onPicked,
  onPressBack,
}: AreaSearchProps) {
  const { addLocationSearchKeyword } = useStore().SearchStore;
  const search = useAreaSearch({
    isForCrews: screen === 'crew',
    onKeyword: addLocationSearchKeyword,
  });
  const searchNearby = useEvent(() => search.searchNearby(false));
  // Runs on mount and when the mode changes, not on every render. An interest search waits for the
  // user instead.
  useEffect(() => {
    if (!isInterest) searchNearby();
  }, [isInterest]);
  // The activity mode never shows the history, so `Results` is there from the start.
  const hasHistory = isInterest && !search.hasSearched;
  return (
    <View style={styles.page}>
      <HeaderBand style={styles.header}>
        <BackButton onPress={onPressBack} />
        {isInterest && (
          <SearchField
            style={styles.field}
            placeholder={strings.input_interest_location_placeholder}
            {...search.field}
            clearKeyword={search.clear}
          />
        )}
      </HeaderBand>
      <View style={styles.here}>
        <NearbyAreasButton search={search} />
      </View>
      <View style={styles.rows}>
        {hasHistory ? (
          <History search={search} />
        ) : (
          <Results search={search} isInterest={isInterest} onPicked={onPicked} />
        )}
        {/* An empty list shows its own loader. */}
        {(hasHistory || search.list.items.length > 0) && <WaitingForAreas search={search} />}
      </View>
    </View>
  );
});

const Results = observer(function Results({
  search,
  isInterest,
  onPicked,
}: { search: Search } & Pick<AreaSearchProps, 'isInterest' | 'onPicked'>) {
  // The checks below run in order. Without rows, a running position search shows the loader; an
  // unknown position with no loaded list shows the permission text; otherwise the list is drawn,
  // with its own text for an empty result.
  const { list, hasSearched, isPositionUnknown, isLocating } = search;
  const pick = useAreaPick(isInterest);
  // Rows are compared with this by identity, so the mark goes to the very object that was tapped.
  // It is also the list's `extraData`, without which the rows would not redraw for a new choice.
  const [picked, setPicked] = useState<Area>();
  const listTop = useListTop<LegendListRef>();
  const { scrollToTop } = listTop;
  // A new object for each new list, even if it begins with the same area.
  const first = list.items[0];
  // Rows added at the end leave the first object as it is, so they neither clear the choice nor
  // scroll up. An emptied list changes nothing until its next first row arrives.
  useEffect(() => {
    if (!first) return;
    setPicked(undefined);
    scrollToTop(false);
  }, [first, scrollToTop]);

  // The row is marked before the request is sent, so the tap shows at once.
  const choose = async (area: Area) => {
    setPicked(area);
    const outcome = await pick(area);
    // If B is tapped while A is still in flight, A resolves with undefined and only B can get
    // through to `onPicked`.
    if (outcome) onPicked(area, outcome);
  };
  return (
    <>
      {first && <Title text={hasSearched ? strings.search_result : strings.nearby_location} />}
      {isLocating && !first ? (
        <View style={styles.nothing}>
          <Loader style={styles.loader} />
        </View>
      ) : isPositionUnknown && !list.isLoaded ? (
        <Nothing text={strings.permission_denied_location_text} />
      ) : (
        <PagedListView
          list={list}
          listTop={listTop}
          extraData={picked}
          estimatedItemSize={52}
          emptyText={strings.interest_location_search_empty_result}
          drawing="map"
          renderItem={({ item }) => (
            <View style={styles.inset}>
              <AreaRow area={item} isChosen={item === picked} onPress={() => choose(item)} />
            </View>
          )}
        />
      )}
    </>
  );
});

const History = observer(function History({ search }: { search: Search }) {
  const { searchLocationHistoryList, removeLocationSearchKeyword } = useStore().SearchStore;
  if (searchLocationHistoryList.length === 0) {
    // Stays blank during a search, so that the text about an empty history doesn't lie beneath the
    // loader of `WaitingForAreas`.
    return search.isWaiting ? null : <Nothing text={strings.location_search_history_empty} />;
  }
  // Each keyword serves as its own key, so the history must not hold the same one twice.
  return (
    <ScrollView keyboardDismissMode="on-drag">
      <Title text={strings.recent_search} />
      <View style={styles.inset}>
        {searchLocationHistoryList.map((keyword) => (
          <SearchKeywordHistoryListItem
            key={keyword}
            type="row"
            keyword={keyword}
            handlePressBtnHistory={search.searchFor}
            handlePressBtnHistoryRemove={removeLocationSearchKeyword}
          />
        ))}
      </View>
    </ScrollView>
  );
});

const Title = ({ text }: { text: string }) => <Heading style={styles.title}>{text}</Heading>;

const Nothing = ({ text }: { text: string }) => (
  <View style={styles.nothing}>
    <EmptyState text={text} drawing="map" />
  </View>
);

/**
 * `rows` is the box that `WaitingForAreas` fills, which keeps the header and the nearby button
 * clear of its loader.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.$white },
  header: { gap: 12, paddingRight: 20 },
  field: { flex: 1 },
  here: { paddingHorizontal: 20, paddingVertical: 12 },
  rows: { flex: 1 },
  nothing: { flex: 1, justifyContent: 'center', paddingBottom: 48 },
  loader: { alignSelf: 'center' },
  inset: { paddingHorizontal: 20 },
  title: { ...typeScale.title, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 4 },
});
