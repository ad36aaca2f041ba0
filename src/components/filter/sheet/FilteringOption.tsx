import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { observer } from 'mobx-react-lite';
import { type ReactNode, useEffect, useReducer, useState } from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import type { FilterResult, FilterSheetProps } from '@/foundation/filterState';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from '@/stores/root';
import { areaAt } from '@/stores/user/areas';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { TextTab } from '@/ui/basic/TextTab';
import { typeScale } from '@/ui/basic/typeScale';
import { SwipedPages } from '@/ui/page/SwipedPages';
import { SheetFoot } from '@/ui/sheet/SheetFoot';
import { SheetFrame } from '@/ui/sheet/SheetFrame';
import { type FilterTab, tabsOf, tabTitle } from '../filterKinds';
import { filterReports, reportFilter } from '../filterReports';
import { AddedFilters } from './AddedFilters';
import { BrandTab } from './BrandTab';
import { CategoryTab } from './CategoryTab';
import { addedFilters, filterReducer, openedDraft, toFilterState } from './filterDraft';
import { LocationTab } from './LocationTab';
import { StatusTab } from './StatusTab';

const HEIGHT = 540;
/**
 * Height above the content: the handle, and 64 points of the page, where a tap closes the sheet.
 */
const ABOVE = 23 + 64;

type FilteringOptionProps = FilterSheetProps & {
  /** Whether the list is in the root of a tab. */
  isInTab: boolean;
  onApply: (result: FilterResult) => void;
  onDismiss: () => void;
};

/** The filter sheet of a list. The list changes only when the user applies the filter. */
export const FilteringOption = observer(function FilteringOption({
  isInTab,
  onApply,
  onDismiss,
  ...props
}: FilteringOptionProps) {
  const { screen, productBrand, tabIndex = 0 } = props;
  const { AuthStore, DataStore, UserStore } = useStore();
  const { userInfo } = AuthStore;
  const isCommunity = screen === 'feed' || screen === 'crew';
  const [opened] = useState(() => {
    const { selectedLocationIndex, selectedLocationIndexCommunity } = UserStore;
    const index = isCommunity ? selectedLocationIndexCommunity : selectedLocationIndex;
    return openedDraft(props, index, DataStore);
  });
  const [draft, dispatch] = useReducer(filterReducer, opened);
  const [index, setIndex] = useState(tabIndex);
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  useTabChange(isInTab, close);
  const phone = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();

  const [interestAreas, setInterestAreas] = useState(userInfo?.interest_area);
  if (userInfo && userInfo.interest_area !== interestAreas) {
    setInterestAreas(userInfo.interest_area);
    dispatch({ type: 'areasChanged', user: userInfo });
  }

  const apply = () => {
    const address = areaAt(draft.locationIndex, userInfo)?.address;
    reportFilter(filterReports(opened, draft, DataStore, userInfo), address);
    close();
    onApply(toFilterState(draft, userInfo));
  };

  const contents: Record<FilterTab, ReactNode> = {
    location: <LocationTab draft={draft} dispatch={dispatch} />,
    category: (
      <CategoryTab draft={draft} dispatch={dispatch} initialActivityId={opened.activityId} />
    ),
    brand: <BrandTab draft={draft} dispatch={dispatch} />,
    status: <StatusTab draft={draft} dispatch={dispatch} />,
  };
  const tabs = tabsOf(screen, productBrand);
  const openTab = (place: number) => {
    Keyboard.dismiss();
    setIndex(place);
  };
  return (
    <SheetFrame isVisible={isVisible} isDraggable onScreenBlur={close} onClosed={onDismiss}>
      {/* No `maxHeight`: on phones the sheet would still be as high as the whole content. */}
      <View
        style={[styles.sheet, { height: Math.min(HEIGHT, phone.height - top - bottom - ABOVE) }]}
      >
        <View accessibilityRole="tablist" style={styles.tabs}>
          {tabs.map((key, place) => (
            <TextTab
              key={key}
              text={tabTitle(screen, key)}
              isOn={place === index}
              onPress={() => openTab(place)}
            />
          ))}
        </View>
        <SwipedPages
          current={index}
          onChange={openTab}
          // The category page scrolls to its activity while the sheet opens.
          pages={tabs.map((key) => ({ key, content: contents[key], isPreloaded: true }))}
        />
        <SheetFoot style={styles.footer}>
          <AddedFilters
            filters={addedFilters(draft, DataStore, productBrand)}
            onRemove={(choice) => dispatch({ type: 'remove', choice })}
          />
          <View style={styles.buttons}>
            <Pressable
              accessibilityRole="button"
              style={styles.reset}
              onPress={() => dispatch({ type: 'reset' })}
            >
              <Icon name="reset" size={24} />
              <CustomText fontWeight="medium" style={styles.resetText}>
                {strings.reset}
              </CustomText>
            </Pressable>
            <ActionButton text={strings.apply_long} style={styles.apply} onPress={apply} />
          </View>
        </SheetFoot>
      </View>
    </SheetFrame>
  );
});

/** In the root of a tab: calls `onChange` when another tab or screen is opened. */
function useTabChange(isTab: boolean, onChange: () => void) {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const change = useEvent(onChange);
  useEffect(() => {
    if (isTab) return navigation.addListener('state', change);
  }, [navigation, isTab]);
}

const styles = StyleSheet.create({
  // The content shrinks above a keyboard, so that the buttons stay visible.
  sheet: { flexShrink: 1 },
  tabs: {
    flexDirection: 'row',
    gap: 20,
    paddingHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
  },
  footer: { borderTopWidth: 1, borderTopColor: colors.$gray90_dark },
  buttons: { flexDirection: 'row', gap: 8, paddingHorizontal: 20, paddingVertical: 10 },
  reset: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 12 },
  resetText: { ...typeScale.title },
  apply: { flex: 1 },
});
