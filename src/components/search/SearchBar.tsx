import { StyleSheet } from 'react-native';
import { BackButton } from '@/ui/basic/BackButton';
import { HeaderBand } from '@/ui/page/HeaderBand';
import { SearchField, type SearchFieldProps } from './SearchField';

type SearchBarProps = Omit<SearchFieldProps, 'style' | 'width'> & { onBack?: () => void };

/** The header of search screens: back button and search field. */
export const SearchBar = ({ onBack, ...field }: SearchBarProps) => (
  <HeaderBand style={styles.bar}>
    <BackButton onPress={onBack} />
    <SearchField {...field} style={styles.field} />
  </HeaderBand>
);

const styles = StyleSheet.create({
  bar: { gap: 12, paddingRight: 20 },
  field: { flex: 1 },
});
