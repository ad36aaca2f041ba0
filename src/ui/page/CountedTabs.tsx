import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getComma } from '@/foundation/format/number';
import type { PagedList } from '@/stores/usePagedList';
import { CategoryChip } from '../form/CategoryChip';
import { TabStripScroll } from '../list/TabStripScroll';
import { useTabStrip } from '../list/useTabStrip';

type CountedTabsProps = {
  tabs: readonly { title: string; rows: Pick<PagedList<unknown>, 'failure' | 'total'> }[];
  current: number;
  onPress: (index: number) => void;
};

/**
 * Tabs above lists side by side, each with the number of its rows. The selected tab stays visible.
 */
export const CountedTabs = observer(function CountedTabs({
  tabs,
  current,
  onPress,
}: CountedTabsProps) {
  const strip = useTabStrip(
    tabs.map((_, index) => index),
    current,
  );
  // The tabs appear once all numbers are known: otherwise each one would push the next tabs aside.
  const areCounted = tabs.every(({ rows }) => rows.total !== undefined || rows.failure);
  const [isShown, setIsShown] = useState(areCounted);
  if (areCounted && !isShown) setIsShown(true);
  return (
    <TabStripScroll
      strip={strip}
      accessibilityRole="tablist"
      contentContainerStyle={[styles.tabs, !isShown && styles.unseen]}
    >
      {tabs.map(({ title, rows: { total } }, index) => (
        <View
          key={title}
          onLayout={({ nativeEvent }) => strip.setTabLayout(index, nativeEvent.layout)}
        >
          <CategoryChip
            role="tab"
            text={total === undefined ? title : `${title} ${getComma(total)}`}
            isOn={index === current}
            onPress={() => onPress(index)}
          />
        </View>
      ))}
    </TabStripScroll>
  );
});

const styles = StyleSheet.create({
  tabs: { gap: 8, paddingHorizontal: 20, paddingVertical: 12 },
  unseen: { opacity: 0 },
});
