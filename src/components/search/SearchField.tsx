import { useEffect, useRef, useState } from 'react';
import { Platform, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_DEFAULT } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { keywordOf, removeSpace } from '@/foundation/text';
import { logError } from '@/platform/log';
import { typeScale } from '@/ui/basic/typeScale';
import { CustomTextInput, type InputHandle } from '@/ui/input/CustomTextInput';
import { useFocusAfterSlide } from '@/ui/input/useFocusAfterSlide';
import { SearchBalloon } from './SearchBalloon';

export type SearchFieldProps = {
  /** Takes the focus once, when the screen has slid in. */
  isAutoFocus?: boolean;
  isVisibleAutoCompleteKeywordList?: boolean;
  /** The keyword of the search in force; its owner keeps it. */
  searchedKeyword?: string;
  /** Another number empties the field, also of what was never searched for. */
  emptied?: number;
  submitSearch?: (keyword: string) => unknown;
  /** The search in force was asked for once more. */
  onUnchanged?: () => void;
  clearKeyword?: () => void;
  onChangeText?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  placeholder?: string;
  width?: ViewStyle['width'];
  style?: StyleProp<ViewStyle>;
};

/** The speech balloon to search with. It keeps what is typed; the search in force is its owner's. */
export function SearchField({
  isAutoFocus = true,
  isVisibleAutoCompleteKeywordList = false,
  searchedKeyword,
  emptied,
  submitSearch,
  onUnchanged,
  clearKeyword,
  onChangeText,
  onFocus,
  onBlur,
  placeholder = strings.input_search_placeholder,
  width,
  style,
}: SearchFieldProps) {
  const input = useRef<InputHandle>(null);
  const [text, setText] = useState('');
  useFocusAfterSlide(input, isAutoFocus);

  const asked = useRef<string>(null);
  const last = useRef({ searchedKeyword, emptied, isListOpen: isVisibleAutoCompleteKeywordList });
  useEffect(() => {
    const before = last.current;
    last.current = { searchedKeyword, emptied, isListOpen: isVisibleAutoCompleteKeywordList };
    if (before.emptied !== emptied) setText('');
    const hasListClosed = before.isListOpen && !isVisibleAutoCompleteKeywordList;
    const isSearchNew =
      before.searchedKeyword !== undefined && before.searchedKeyword !== searchedKeyword;
    // Its owner may name a search only when it is done: what was typed since then stays.
    const hasTypedOn = asked.current === searchedKeyword && keywordOf(text) !== searchedKeyword;
    if (isSearchNew) asked.current = null;
    if (!hasListClosed && (!isSearchNew || searchedKeyword === text || hasTypedOn)) return;
    setText(searchedKeyword ?? '');
    onChangeText?.(searchedKeyword ?? '');
  });

  const submit = async () => {
    // Whoever has asked for another one since wants the one in force back.
    const isInForce = text === searchedKeyword && (asked.current ?? text) === text;
    if (isInForce) onUnchanged?.();
    if (!removeSpace(text) || isInForce) return;
    asked.current = keywordOf(text);
    try {
      await submitSearch?.(asked.current);
    } catch (error) {
      logError('searchError', error);
    }
  };

  return (
    <SearchBalloon style={[{ width }, style]}>
      <CustomTextInput
        hasBtnClear
        handleBtnClear={() => {
          clearKeyword?.();
          input.current?.focus();
        }}
        style={styles.input}
        props={{
          ref: input,
          value: text,
          placeholder,
          accessibilityLabel: placeholder,
          returnKeyType: 'search',
          maxLength: MAX_LENGTH_INPUT_DEFAULT,
          onChangeText: (typed) => {
            setText(typed);
            onChangeText?.(typed);
            // Typing keeps the caller's suggestions open.
            onFocus?.();
          },
          onSubmitEditing: submit,
          onFocus,
          onBlur,
        }}
      />
    </SearchBalloon>
  );
}

const styles = StyleSheet.create({
  input: {
    flex: 1,
    minHeight: 40,
    paddingVertical: 10,
    ...typeScale.title,
    color: colors.$black,
    // A long hint ends with dots, as on phones.
    ...Platform.select<object>({ web: { textOverflow: 'ellipsis' } }),
  },
});
