import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { strings } from '@/foundation/strings';
import { Pressable } from '../basic/Pressable';
import { SearchField } from './SearchField';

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
    <View style={style}>
      <View aria-hidden pointerEvents="none">
        <SearchField
          isAutoFocus={false}
          searchedKeyword=""
          placeholder={placeholder}
          submitSearch={onPress}
        />
      </View>
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={placeholder}
        style={StyleSheet.absoluteFill}
        onPress={onPress}
      />
    </View>
  );
}
