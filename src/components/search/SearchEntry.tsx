import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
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
  style?: StyleProp<ViewStyle>;
};

/** The search field as a door: nothing is typed here. */
export function SearchEntry({
  placeholder = strings.input_search_placeholder,
  onPress,
  style,
}: SearchEntryProps) {
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={placeholder}
      style={[styles.touch, style]}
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
  touch: { minHeight: 44, justifyContent: 'center' },
  hint: { ...typeScale.title, color: colors.$gray40 },
});
