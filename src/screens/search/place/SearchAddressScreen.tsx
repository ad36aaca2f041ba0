import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { errorStatus } from '@/api/errors';
import { SearchField } from '@/components/search/SearchField';
import { placeLabel } from '@/foundation/place';
import { SCREEN_SEARCH_ADDRESS } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { returnResult } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import type { Place } from '@/records';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { PagedListView } from '@/ui/list/PagedListView';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { PlaceSearch } from './placeSearch';
import { SearchAddressListItem } from './SearchAddressListItem';
import { SearchGuide } from './SearchGuide';

const [nothingFound = ''] = strings.search_empty_result.split('\n');
const keyOf = (place: Place) => `${place.latitude}_${place.longitude}_${placeLabel(place)}`;

/** Searches for a place and returns it to the form that needs one. */
export const SearchAddressScreen = observer(function SearchAddressScreen() {
  const [{ returnScreen, recommendLocationList = [] }] = useScreenParams(SCREEN_SEARCH_ADDRESS);
  const toast = useToast();
  const [search] = useState(
    () => new PlaceSearch((error) => errorStatus(error) && failureToast(toast, error)),
  );
  useEffect(() => search.cancel, [search]);
  const { list, hasSearched, type } = search;
  const pick = (addLocation: Place) => returnResult(returnScreen, { addLocation });
  return (
    <ScrolledPage
      head={
        <View style={styles.head}>
          <Heading style={typeScale.section}>{strings.position_search}</Heading>
          <SearchField
            placeholder={strings.input_feed_location_search_placeholder}
            onChangeText={type}
          />
        </View>
      }
    >
      {hasSearched ? (
        <PagedListView
          list={list}
          keyOf={keyOf}
          estimatedItemSize={76}
          emptyText={nothingFound}
          drawing="map"
          renderItem={({ item }) => (
            <SearchAddressListItem data={item} handlePressBtnAddress={pick} />
          )}
        />
      ) : (
        <SearchGuide places={recommendLocationList} isSearching={list.isLoading} onPick={pick} />
      )}
    </ScrolledPage>
  );
});

const styles = StyleSheet.create({
  head: { gap: 16, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 16 },
});
