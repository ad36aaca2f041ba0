import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { SearchBalloon } from './SearchBalloon';

type SearchEntryProps = {
  placeholder?: string;
  /** Opens the search. */
  onPress: () => void;
};

/**
 * A button that looks like a search field and opens the search. It fills the free width of its
 * header.
 */
export function SearchEntry({
  placeholder = strings.input_search_placeholder,
  onPress,
}: SearchEntryProps) {
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={placeholder}
      style={styles.touch}
      onPress={onPress}
    >
      <SearchBalloon>
        <CustomText style={styles.hint} props={{ numberOfLines: 1 }}>
          {placeholder}
        </CustomText>
      </SearchBalloon>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  touch: { flex: 1, minHeight: 44, justifyContent: 'center' },
  hint: { ...typeScale.title, color: colors.$gray40 },
});
