import { observer } from 'mobx-react-lite';
import { useEffect, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { AreaRow } from '@/components/area/AreaRow';
import { NearbyAreasButton } from '@/components/area/NearbyAreasButton';
import { useAreaSearch } from '@/components/area/useAreaSearch';
import { WaitingForAreas } from '@/components/area/WaitingForAreas';
import { SearchField } from '@/components/search/SearchField';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import type { Area } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Loader } from '@/ui/basic/Loader';
import { typeScale } from '@/ui/basic/typeScale';
import { EmptyState, ListState } from '@/ui/list/ListState';

/** Asks a new member for an activity area. */
export const LocationStep = observer(function LocationStep({
  isShown,
  areaId,
  onChoose,
}: {
  isShown: boolean;
  areaId: number;
  onChoose: (areaId: number) => void;
}) {
  const search = useAreaSearch();
  const { list } = search;
  const rows = useRef<FlatList<Area>>(null);

  const lookAround = useEvent(() => {
    if (!list.isLoaded) search.searchNearby(false);
  });
  useEffect(() => {
    if (isShown) lookAround();
  }, [isShown]);
  // Each loaded list has a new first record, even if the same area comes first again.
  const first = list.items[0];
  useEffect(() => {
    if (first) rows.current?.scrollToOffset({ offset: 0, animated: false });
  }, [first]);

  return (
    <View style={styles.step}>
      <FlatList
        ref={rows}
        data={list.items as Area[]}
        keyExtractor={({ id }) => String(id)}
        extraData={areaId}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        contentContainerStyle={styles.content}
        onEndReachedThreshold={1}
        onEndReached={list.loadMore}
        ListHeaderComponent={
          <View style={styles.header}>
            <Heading style={styles.title}>{strings.login_location_title}</Heading>
            <SearchField
              isAutoFocus={false}
              placeholder={strings.input_interest_location_placeholder}
              {...search.field}
              clearKeyword={search.clearKeyword}
            />
            <NearbyAreasButton search={search} />
            <CustomText fontWeight="bold" style={styles.text}>
              {search.hasSearched ? strings.search_result : strings.nearby_location}
            </CustomText>
          </View>
        }
        ListEmptyComponent={
          search.isLocating ? (
            <Loader style={styles.loader} />
          ) : search.isPositionUnknown ? (
            <EmptyState text={strings.permission_denied_location_text} drawing="map" />
          ) : (
            <ListState
              list={list}
              emptyText={strings.interest_location_search_empty_result}
              drawing="map"
            />
          )
        }
        renderItem={({ item }) => (
          <AreaRow area={item} isChosen={item.id === areaId} onPress={() => onChoose(item.id)} />
        )}
      />
      {first && <WaitingForAreas search={search} />}
    </View>
  );
});

const styles = StyleSheet.create({
  step: { flex: 1 },
  content: { paddingHorizontal: 20, paddingTop: 32, paddingBottom: 40 },
  header: { gap: 16, paddingBottom: 8 },
  title: { ...typeScale.question },
  text: { ...typeScale.row },
  loader: { alignSelf: 'center', marginTop: 32 },
});
