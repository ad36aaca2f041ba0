import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomText } from '@/components/basic/CustomText';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { colors } from '@/foundation/colors';
import { foundParts } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useStore } from '@/stores/root';

/** Whoever types faster is asked about the last text alone. */
const PAUSE = 100;
const MOST = 10;

type SearchAutoCompleteKeywordListProps = {
  inputSearchKeyword: string;
  submitSearch: (keyword: string) => void;
};

/** Whole keywords for what is being typed. Without any, what lies below stays to be seen. */
export const SearchAutoCompleteKeywordList = observer(function SearchAutoCompleteKeywordList({
  inputSearchKeyword,
  submitSearch,
}: SearchAutoCompleteKeywordListProps) {
  const { SearchStore } = useStore();
  const { bottom } = useSafeAreaInsets();
  useEffect(() => {
    const timer = setTimeout(() => {
      const query = { page_size: MOST, keyword: inputSearchKeyword };
      SearchStore.getSearchesAutocompleteAsync(query).catch(() => undefined);
    }, PAUSE);
    return () => {
      clearTimeout(timer);
      SearchStore.getSearchesAutocompleteAsyncCancel();
    };
  }, [SearchStore, inputSearchKeyword]);

  const keywords = SearchStore.searchAutoCompleteKeywordList;
  if (keywords.length === 0) return null;
  return (
    <ScrollView
      id="completions"
      keyboardShouldPersistTaps="handled"
      keyboardDismissMode="on-drag"
      style={styles.list}
      contentContainerStyle={{ paddingBottom: bottom }}
    >
      {keywords.map((keyword) => (
        <Pressable
          key={keyword}
          accessibilityRole="button"
          accessibilityLabel={keyword}
          answer="ground"
          style={styles.row}
          onPress={() => {
            trackEvent('search', { type: 'auto_completion', query: keyword });
            submitSearch(keyword);
          }}
        >
          <CustomText style={typeScale.row} props={{ numberOfLines: 1 }}>
            {foundParts(keyword, inputSearchKeyword).map(({ text, isEmphasised }, index) => (
              <CustomText
                // biome-ignore lint/suspicious/noArrayIndexKey: a part is known by its place alone
                key={index}
                style={[typeScale.row, isEmphasised && { color: colors.$sunrise_orange_60 }]}
              >
                {text}
              </CustomText>
            ))}
          </CustomText>
        </Pressable>
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  list: { position: 'absolute', inset: 0, backgroundColor: colors.$white },
  row: { minHeight: 54, justifyContent: 'center', paddingHorizontal: 20 },
});
