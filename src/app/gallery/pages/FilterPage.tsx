/*
 * Puts the filter bars of four lists on one page and prints the values they work with. These come
 * from two places: the parameters of the two filtering screens, merged into one object, and the
 * areas selected in `UserStore`. The bars receive them as props, and the texts at the bottom show
 * the same values, so the effect of a press can be read there.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { View } from 'react-native';
import { CategoryFilteringList } from '@/components/filter/CategoryFilteringList';
import { SCREEN_COMMUNITY_FILTERING, SCREEN_PRODUCT_FILTERING } from '@/foundation/routes';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { ScrollView } from '@/ui/basic/ScrollView';
import { fillLists } from '../lists';
import { Action } from '../Page';

/** The filter bar of each list, with the parameters that it sets. */
export const FilterPage = observer(function FilterPage() {
  // As the initializer of a state, `fillLists` runs during the first render, before the bars below
  // are rendered, and not again on later renders. An effect would run only after the bars had
  // rendered once. The state itself is not used.
  useState(fillLists);
  const { UserStore } = useStore();
  const [productParams] = useScreenParams(SCREEN_PRODUCT_FILTERING);
  const [communityParams] = useScreenParams(SCREEN_COMMUNITY_FILTERING);
  // A key found in both sets takes the community value, because that spread comes last.
  const params = { ...productParams, ...communityParams };
  const [areRowsShown, setAreRowsShown] = useState(true);
  // Reported by the product bar alone; the other three get no setter.
  const [height, setHeight] = useState(0);
  // Shared by the product and search bars, which therefore show the same choices.
  const ofProducts = {
    locationIndex: UserStore.selectedLocationIndex,
    activityId: params.activityId,
    categoryIdList: params.categoryIdList,
    productGradeId: params.productGradeId,
    brandIdList: params.brandIdList,
    sortingQuery: params.sortingQuery,
    isVisibleCategoryList: areRowsShown,
  };
  // Has no activity or categories, because the feed and the crew bars read them from different
  // keys, such as `feedActivityId` and `crewActivityId`, and get them one by one below.
  const ofCommunity = {
    locationIndex: UserStore.selectedLocationIndexCommunity,
    joinStatusQuery: params.joinStatusQuery,
    sortingQuery: params.sortingQuery,
    isVisibleCategoryList: areRowsShown,
  };
  return (
    <ScrollView contentContainerStyle={{ gap: 16 }}>
      <View testID="product">
        <CategoryFilteringList
          {...ofProducts}
          screen="product"
          type="detail"
          productBrand={params.productBrand}
          setFilterComponentHeight={setHeight}
        />
      </View>
      <View testID="search">
        <CategoryFilteringList {...ofProducts} screen="search" />
      </View>
      <View testID="feed">
        <CategoryFilteringList
          {...ofCommunity}
          screen="feed"
          activityId={params.feedActivityId}
          categoryIdList={params.feedCategoryIdList}
          feedActivityIdList={params.feedActivityIdList}
        />
      </View>
      <View testID="crew">
        <CategoryFilteringList
          {...ofCommunity}
          screen="crew"
          activityId={params.crewActivityId}
          categoryIdList={params.crewCategoryIdList}
        />
      </View>
      <View style={{ paddingHorizontal: 20 }}>
        <Action
          title={areRowsShown ? '아래 줄 숨기기' : '아래 줄 보이기'}
          onPress={() => setAreRowsShown(!areRowsShown)}
        />
        <CustomText>{`높이 ${height}`}</CustomText>
        <CustomText props={{ testID: 'params' }}>{JSON.stringify(params)}</CustomText>
        <CustomText props={{ testID: 'areas' }}>
          {[
            UserStore.selectedLocationIndex,
            UserStore.selectedLocationId,
            UserStore.selectedLocationIndexCommunity,
            UserStore.selectedLocationIdCommunity,
          ].join(' ')}
        </CustomText>
      </View>
    </ScrollView>
  );
});
