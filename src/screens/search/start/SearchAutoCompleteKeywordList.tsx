import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useStore } from '@/stores/root';
import { HighlightedText } from '@/ui/basic/HighlightedText';
import { Pressable } from '@/ui/basic/Pressable';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';

/** Debounce in milliseconds, which also keeps typing smooth. */
const DEBOUNCE = 100;
const MAX_KEYWORDS = 10;

type SearchAutoCompleteKeywordListProps = {
  inputSearchKeyword: string;
  submitSearch: (keyword: string) => void;
};

/** Autocomplete suggestions. Without any, the screen below stays visible. */
export function SearchAutoCompleteKeywordList({
  inputSearchKeyword,
  submitSearch,
}: SearchAutoCompleteKeywordListProps) {
  const { SearchStore } = useStore();
  const [marked, setMarked] = useState(inputSearchKeyword);
  useEffect(() => {
    const timer = setTimeout(() => {
      setMarked(inputSearchKeyword);
      const query = { page_size: MAX_KEYWORDS, keyword: inputSearchKeyword };
      SearchStore.getSearchesAutocompleteAsync(query).catch(() => undefined);
    }, DEBOUNCE);
    return () => {
      clearTimeout(timer);
      SearchStore.getSearchesAutocompleteAsyncCancel();
    };
  }, [SearchStore, inputSearchKeyword]);
  return <Completions marked={marked} submitSearch={submitSearch} />;
}

type CompletionsProps = { marked: string; submitSearch: (keyword: string) => void };

const Completions = observer(function Completions({ marked, submitSearch }: CompletionsProps) {
  const { bottom } = useSafeAreaInsets();
  const keywords = useStore().SearchStore.searchAutoCompleteKeywordList;
  if (keywords.length === 0) return null;
  return (
    <ScrollView
      id="completions"
      keyboardDismissMode="on-drag"
      style={styles.list}
      contentContainerStyle={{ paddingBottom: bottom }}
    >
      {keywords.map((keyword) => (
        <Pressable
          key={keyword}
          accessibilityRole="button"
          accessibilityLabel={keyword}
          feedback="highlight"
          style={styles.row}
          onPress={() => {
            trackEvent('search', { type: 'auto_completion', query: keyword });
            submitSearch(keyword);
          }}
        >
          <HighlightedText
            text={keyword}
            searched={marked}
            style={typeScale.row}
            props={{ numberOfLines: 1 }}
          />
        </Pressable>
      ))}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  list: { position: 'absolute', inset: 0, backgroundColor: colors.$white },
  row: { minHeight: 54, justifyContent: 'center', paddingHorizontal: 20 },
});
