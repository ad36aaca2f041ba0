import { StyleSheet, View } from 'react-native';
import { getComma } from '@/foundation/format/number';
import { CategoryChip } from '../form/CategoryChip';
import { TabStripScroll } from '../list/TabStripScroll';
import { useTabStrip } from '../list/useTabStrip';

type CountedTabsProps = {
  tabs: readonly { title: string; count: number }[];
  current: number;
  onPress: (index: number) => void;
};

/** The tabs over lists side by side, each with the length of its list. The open one stays in sight. */
export function CountedTabs({ tabs, current, onPress }: CountedTabsProps) {
  const strip = useTabStrip(
    tabs.map((_, index) => index),
    current,
  );
  return (
    <TabStripScroll
      strip={strip}
      keyboardShouldPersistTaps="handled"
      accessibilityRole="tablist"
      contentContainerStyle={styles.tabs}
    >
      {tabs.map(({ title, count }, index) => (
        <View
          key={title}
          onLayout={({ nativeEvent }) => strip.keepPlace(index, nativeEvent.layout)}
        >
          <CategoryChip
            role="tab"
            text={`${title} ${getComma(count)}`}
            isOn={index === current}
            onPress={() => onPress(index)}
          />
        </View>
      ))}
    </TabStripScroll>
  );
}

const styles = StyleSheet.create({
  tabs: { gap: 8, paddingHorizontal: 20, paddingVertical: 12 },
});
