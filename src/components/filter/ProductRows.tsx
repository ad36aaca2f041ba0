import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import type { ProductBrand } from '@/foundation/filterState';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { TextTab } from '@/ui/basic/TextTab';
import { typeScale } from '@/ui/basic/typeScale';
import { TabStripScroll } from '@/ui/list/TabStripScroll';
import type { TabStrip } from '@/ui/list/useTabStrip';
import type { FilterOption } from './filterKinds';

const brands: { value?: ProductBrand; title: string }[] = [
  { title: strings.total },
  { value: 'brand', title: strings.brand_hall },
  { value: 'second', title: strings.used_goods },
];

/** Tabs for all, second-hand and brand products. */
export function ProductBrandTabs({
  productBrand,
  onPress,
  onLayout,
}: {
  productBrand?: ProductBrand;
  onPress: (value?: ProductBrand) => void;
  onLayout: (event: LayoutChangeEvent) => void;
}) {
  return (
    <View accessibilityRole="tablist" style={styles.brands} onLayout={onLayout}>
      {brands.map(({ value, title }) => {
        const isOn = (productBrand || undefined) === value;
        return (
          <Pressable
            key={title}
            accessibilityRole="tab"
            aria-selected={isOn}
            style={styles.brand}
            onPress={() => onPress(value)}
          >
            <CustomText
              fontWeight="bold"
              style={[typeScale.section, !isOn && { color: colors.$txt_disabled }]}
            >
              {title}
            </CustomText>
          </Pressable>
        );
      })}
    </View>
  );
}

/** The activities as a scrolling strip that starts at the chosen one. */
export function ActivityTabs({
  strip,
  activities,
  activityId,
  onPress,
}: {
  strip: TabStrip;
  activities: readonly FilterOption[];
  activityId: number;
  onPress: (activity: FilterOption) => void;
}) {
  return (
    <TabStripScroll
      strip={strip}
      accessibilityRole="tablist"
      removeClippedSubviews
      contentContainerStyle={styles.activities}
    >
      {activities.map((activity) => (
        <TextTab
          key={activity.id}
          text={activity.name}
          isOn={activity.id === activityId}
          onPress={() => onPress(activity)}
          onLayout={({ nativeEvent }) => strip.setTabLayout(activity.id, nativeEvent.layout)}
        />
      ))}
    </TabStripScroll>
  );
}

const styles = StyleSheet.create({
  brands: { flexDirection: 'row', paddingHorizontal: 12, backgroundColor: colors.$white },
  brand: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 8 },
  activities: { gap: 20, paddingHorizontal: 20 },
});
