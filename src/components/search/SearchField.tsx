import { useEffect, useRef, useState } from 'react';
import { Platform, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_DEFAULT } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { normalizeKeyword, removeSpace } from '@/foundation/text';
import { logError } from '@/platform/log';
import { typeScale } from '@/ui/basic/typeScale';
import { CustomTextInput, type InputHandle } from '@/ui/input/CustomTextInput';
import { openKeyboard } from '@/ui/input/openKeyboard';
import { useFocusAfterSlide } from '@/ui/input/useFocusAfterSlide';
import { SearchBalloon } from './SearchBalloon';

export type SearchFieldProps = {
  /** Takes the focus once, after the screen's transition. */
  isAutoFocus?: boolean;
  isVisibleAutoCompleteKeywordList?: boolean;
  /** The current search, kept by the caller. */
  searchedKeyword?: string;
  /** Changing this number empties the field, even if its text was never searched for. */
  emptied?: number;
  submitSearch?: (keyword: string) => unknown;
  /** The current search was submitted again. */
  onUnchanged?: () => void;
  clearKeyword?: () => void;
  onChangeText?: (text: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  placeholder?: string;
  width?: ViewStyle['width'];
  style?: StyleProp<ViewStyle>;
};

/**
 * A search field in a speech balloon. It keeps the typed text; the caller keeps the current search.
 */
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

  const submitted = useRef<string>(null);
  const last = useRef({ searchedKeyword, emptied, isListOpen: isVisibleAutoCompleteKeywordList });
  useEffect(() => {
    const before = last.current;
    last.current = { searchedKeyword, emptied, isListOpen: isVisibleAutoCompleteKeywordList };
    if (before.emptied !== emptied) setText('');
    const hasListClosed = before.isListOpen && !isVisibleAutoCompleteKeywordList;
    const isSearchNew =
      before.searchedKeyword !== undefined && before.searchedKeyword !== searchedKeyword;
    // The caller may set the keyword only after the search: keep what was typed since.
    const hasTypedOn =
      submitted.current === searchedKeyword && normalizeKeyword(text) !== searchedKeyword;
    if (isSearchNew) submitted.current = null;
    if (!hasListClosed && (!isSearchNew || searchedKeyword === text || hasTypedOn)) return;
    setText(searchedKeyword ?? '');
    onChangeText?.(searchedKeyword ?? '');
  });

  const submit = async () => {
    // If another search was submitted meanwhile, the current one can be submitted again.
    const isCurrent = text === searchedKeyword && (submitted.current ?? text) === text;
    if (isCurrent) onUnchanged?.();
    if (!removeSpace(text) || isCurrent) return;
    submitted.current = normalizeKeyword(text);
    try {
      await submitSearch?.(submitted.current);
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
          openKeyboard(input.current);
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
            // Keeps the caller's suggestions open while typing.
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
    // Truncates a long placeholder with an ellipsis, as phones do.
    ...Platform.select<object>({ web: { textOverflow: 'ellipsis' } }),
  },
});
