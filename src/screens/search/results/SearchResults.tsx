import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { TextTab } from '@/ui/basic/TextTab';
import { TabPager } from '@/ui/page/tabbed/TabPager';
import { useSize } from '@/ui/page/tabbed/useSize';
import { resultTabs } from './resultTabs';

type SearchResultsProps = { keyword: string; tab: number; openTab: (tab: number) => void };

/** The results in tabs. Memoised, so that typing doesn't redraw them. */
export const SearchResults = memo(function SearchResults({
  keyword,
  tab,
  openTab,
}: SearchResultsProps) {
  const [size, measure] = useSize();
  return (
    <>
      <View accessibilityRole="tablist" style={styles.tabs}>
        {resultTabs.map(({ key, title }, index) => (
          <TextTab
            key={key}
            text={strings[title]}
            isOn={index === tab}
            style={styles.tab}
            onPress={() => openTab(index)}
          />
        ))}
      </View>
      <View style={styles.pages} onLayout={measure}>
        {size && (
          <TabPager
            // A new search remounts everything.
            key={keyword}
            {...size}
            current={tab}
            onChange={openTab}
            pages={resultTabs.map(({ key, Results }, index) => ({
              key,
              content: <Results keyword={keyword} isCurrent={index === tab} openTab={openTab} />,
            }))}
          />
        )}
      </View>
    </>
  );
});

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: colors.$gray90_dark },
  tab: { flex: 1 },
  pages: { flex: 1 },
});
