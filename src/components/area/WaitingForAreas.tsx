/*
 * Lays a centred loader over its parent while `search.isWaiting` holds, and draws nothing
 * otherwise.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { Loader } from '@/ui/basic/Loader';
import type { AreaSearch } from './useAreaSearch';

/** Covers the old rows while other areas load. */
export const WaitingForAreas = observer(({ search }: { search: AreaSearch }) =>
  search.isWaiting ? (
    <View style={styles.cover}>
      <Loader />
    </View>
  ) : null,
);

/**
 * Touches pass through the cover, so the rows beneath can still be scrolled and tapped.
 */
const styles = StyleSheet.create({
  cover: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
