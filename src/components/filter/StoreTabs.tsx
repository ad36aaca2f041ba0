import { type ParamListBase, useFocusEffect, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useRef } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import type { ProductBrand } from '@/foundation/filterState';
import { SCREEN_PRODUCT_FILTERING } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { type TabStrip, useTabStrip } from '@/ui/list/useTabStrip';
import type { FilterOption } from './filterKinds';
import { reportCategory } from './filterReports';
import { ActivityTabs, ProductBrandTabs } from './ProductRows';

type StoreTabsProps = {
  productBrand?: ProductBrand;
  activityId?: number;
  categoryIdList?: readonly number[];
  /**
   * In the root of the store tab, where the strip scrolls to the activity that a new user chose
   * while signing up.
   */
  isTab: boolean;
  onOpenBrand: () => void;
  onBrandsLayout: (event: LayoutChangeEvent) => void;
};

/** The tabs above a product list: all, brand or second-hand products, and the activity. */
export const StoreTabs = observer(function StoreTabs({
  productBrand,
  activityId = 0,
  categoryIdList,
  isTab,
  onOpenBrand,
  onBrandsLayout,
}: StoreTabsProps) {
  const { AuthStore, DataStore } = useStore();
  const [, setParams] = useScreenParams(SCREEN_PRODUCT_FILTERING);
  const activities = [{ id: 0, name: strings.all_en }, ...DataStore.activityCategoryList];
  const strip = useTabStrip(
    activities.map(({ id }) => id),
    activityId,
  );
  useStripPlace(strip, activityId, isTab);
  // The filter sheet and links also change the activity, together with its categories.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the same activity may be chosen again
  useEffect(() => strip.reveal(activityId), [categoryIdList]);

  const openBrand = (value?: ProductBrand) => {
    onOpenBrand();
    setParams({ productBrand: value });
    trackEvent('filter_goods_type', { type: value ?? 'all' });
  };
  const openActivity = ({ id, name }: FilterOption) => {
    setParams({ activityId: id, categoryIdList: [] });
    const activity_product = `${id === 0 ? 'all' : name}_all`;
    reportCategory(
      { place: 'store', content: 'store', activity_product },
      AuthStore.userInfo?.area?.address,
    );
  };
  return (
    <>
      <ProductBrandTabs productBrand={productBrand} onPress={openBrand} onLayout={onBrandsLayout} />
      <ActivityTabs
        strip={strip}
        activities={activities}
        activityId={activityId}
        onPress={openActivity}
      />
    </>
  );
});

/**
 * Scrolls the strip to the chosen activity after each transition of the screen, and to the one that
 * a new user chose while signing up.
 */
function useStripPlace(strip: TabStrip, activityId: number, isTab: boolean) {
  const { abTestTypeActivity, activityCategoryList, onboardingActivityId } = useStore().DataStore;
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const place = useEvent((id = activityId) => strip.startWith(id));
  useEffect(() => navigation.addListener('transitionEnd', () => place()), [navigation]);

  const isNewcomer = isTab && abTestTypeActivity === 1 && onboardingActivityId > -1;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: loaded activities move the tabs
    useCallback(() => {
      if (!isNewcomer) return;
      // No cleanup in this effect: the list resets `onboardingActivityId` at once, which would
      // cancel the scrolling.
      clearTimeout(timer.current);
      timer.current = setTimeout(() => place(onboardingActivityId), ONBOARDING_DELAY);
    }, [isNewcomer, onboardingActivityId, activityCategoryList]),
  );
  useEffect(() => () => clearTimeout(timer.current), []);
}

const ONBOARDING_DELAY = 500;
