import { StyleSheet, View } from 'react-native';
import { Loader } from '../basic/Loader';
import { LoadFailure } from '../list/ListState';

type RecordPlaceholderProps = { hasFailed: boolean; onRetry: () => void };

/** Fills a page while its record is loading, or after that has failed. */
export const RecordPlaceholder = ({ hasFailed, onRetry }: RecordPlaceholderProps) => (
  <View style={styles.free}>{hasFailed ? <LoadFailure onRetry={onRetry} /> : <Loader />}</View>
);

const styles = StyleSheet.create({
  free: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
