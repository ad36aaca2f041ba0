import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { SearchField, type SearchFieldProps } from './SearchField';

type SearchBarProps = Omit<SearchFieldProps, 'style' | 'width'> & { onBack: () => void };

/** The head of a screen that searches: the way back, and the field. */
export function SearchBar({ onBack, ...field }: SearchBarProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.bar, { minHeight: top + 60, paddingTop: top + 8 }]}>
      <IconButton name="back" size={32} label={labels.back} onPress={onBack} />
      <SearchField {...field} style={styles.field} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingBottom: 8,
    paddingLeft: 14,
    paddingRight: 20,
  },
  field: { flex: 1 },
});
