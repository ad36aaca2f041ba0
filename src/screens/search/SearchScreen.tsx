import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useCallback, useEffect, useReducer, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { AddKeywordNotification } from '@/components/search/AddKeywordNotification';
import { SearchBar } from '@/components/search/SearchBar';
import { colors } from '@/foundation/colors';
import { SCREEN_SEARCH } from '@/foundation/routes';
import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import { leave } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useParamsOnce } from '@/navigation/useParamsOnce';
import { onBackPress } from '@/platform/window/backPress';
import { useStore } from '@/stores/root';
import { inertWhen } from '@/ui/basic/inertWhen';
import { SearchResults } from './results/SearchResults';
import { initialSearchState, searchReducer, showsCompletions, stepBack } from './searchState';
import { SearchAutoCompleteKeywordList } from './start/SearchAutoCompleteKeywordList';
import { SearchInitialView } from './start/SearchInitialView';
import { useStartLists } from './start/useStartLists';

/** Searches products, crews, posts and people. */
export const SearchScreen = observer(function SearchScreen() {
  const { SearchStore } = useStore();
  const { bottom } = useSafeAreaInsets();
  const [{ keyword = '', tabIndex }] = useScreenParams(SCREEN_SEARCH);
  const [isAutoFocus] = useState(!keyword);
  const [state, dispatch] = useReducer(searchReducer, initialSearchState(tabIndex));
  const { searched } = state;

  const openTab = useCallback((next: number) => dispatch({ type: 'tabOpened', tab: next }), []);

  const submitSearch = useEvent((word: string) => {
    if (!word) return;
    // A keyword chosen from a list leaves the keyboard open, which would cover the results.
    Keyboard.dismiss();
    if (word === searched) return dispatch({ type: 'suggestionsClosed' });
    SearchStore.initializeSearchStore();
    SearchStore.addSearchKeyword(word);
    dispatch({ type: 'submitted', keyword: word });
  });
  const searchKeyword = (word: string) => {
    if (word !== searched) {
      trackEvent('search', { type: 'query', query: word });
      oneSignalSendTag('search', word);
    }
    submitSearch(word);
  };
  const clearKeyword = () => {
    SearchStore.initializeSearchStore();
    // The reset also cancels the start page's requests. After a search, `useStartLists` repeats
    // them by itself.
    if (!searched) startLists.loadMissing();
    dispatch({ type: 'cleared' });
  };

  // Links and other screens can pass a keyword or a tab, even while the search is open.
  useParamsOnce(SCREEN_SEARCH, ['keyword', 'tabIndex'], (passed) => {
    if (passed.tabIndex !== undefined) dispatch({ type: 'tabOpened', tab: passed.tabIndex });
    if (passed.keyword) submitSearch(passed.keyword);
  });
  const startLists = useStartLists(searched);
  useEffect(() => () => SearchStore.initializeSearchStore(), [SearchStore]);

  const back = useEvent(() => {
    const step = stepBack(state);
    if (step === 'leave') leave();
    else if (step.type === 'cleared') clearKeyword();
    else {
      // The field must lose the focus, since only gaining it shows the suggestions again.
      Keyboard.dismiss();
      dispatch(step);
    }
  });
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    return onBackPress(() => {
      back();
      return true;
    });
  }, [isFocused]);

  const isCompleting = showsCompletions(state);
  // When the field gets the focus back with an unchanged keyword, the Tab key still reaches the
  // results.
  const isCovered =
    isCompleting &&
    state.typed !== searched &&
    SearchStore.searchAutoCompleteKeywordList.length > 0;
  return (
    <View style={styles.screen}>
      <SearchBar
        onBack={back}
        // Whoever has already searched, on a slow phone, wants no keyboard over the results.
        isAutoFocus={isAutoFocus && !searched}
        searchedKeyword={searched}
        isVisibleAutoCompleteKeywordList={state.isCompleting}
        submitSearch={searchKeyword}
        onUnchanged={() => dispatch({ type: 'suggestionsClosed' })}
        clearKeyword={clearKeyword}
        onChangeText={(text) => dispatch({ type: 'typed', text })}
        onFocus={() => dispatch({ type: 'focused' })}
      />
      <View style={styles.content}>
        <View
          style={styles.content}
          {...inertWhen(isCovered)}
          onFocus={() => isCompleting && dispatch({ type: 'suggestionsClosed' })}
        >
          {searched ? (
            <SearchResults keyword={searched} tab={state.tab} openTab={openTab} />
          ) : (
            <SearchInitialView lists={startLists} submitSearch={submitSearch} />
          )}
          <View style={[styles.pill, { bottom: bottom + 20 }]}>
            <AddKeywordNotification keyword={searched} />
          </View>
        </View>
        {isCompleting && (
          <SearchAutoCompleteKeywordList
            inputSearchKeyword={state.typed}
            submitSearch={submitSearch}
          />
        )}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  content: { flex: 1 },
  pill: { position: 'absolute', alignSelf: 'center', pointerEvents: 'box-none' },
});
