import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { TextTab } from '@/ui/basic/TextTab';
import { SwipedPages } from '@/ui/page/SwipedPages';
import { resultTabs } from './resultTabs';

type SearchResultsProps = { keyword: string; tab: number; openTab: (tab: number) => void };

/** The results in tabs. Memoised, so that typing doesn't redraw them. */
export const SearchResults = memo(function SearchResults({
  keyword,
  tab,
  openTab,
}: SearchResultsProps) {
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
      <SwipedPages
        // A new search remounts everything.
        key={keyword}
        current={tab}
        onChange={openTab}
        pages={resultTabs.map(({ key, Results }, index) => ({
          key,
          content: <Results keyword={keyword} isCurrent={index === tab} openTab={openTab} />,
        }))}
      />
    </>
  );
});

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: colors.$gray90_dark },
  tab: { flex: 1 },
});
