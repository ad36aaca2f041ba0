import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { isLinkLoading } from '@/navigation/openDeepLink';
import { Loader } from '@/ui/basic/Loader';
import { useDelayedFlag } from '@/ui/motion/useDelayedFlag';

/** Shows that a tapped link is on its way. The screen below can be used meanwhile. */
export const LinkLoader = observer(function LinkLoader() {
  const isLate = useDelayedFlag(isLinkLoading());
  if (!isLate) return null;
  return (
    <View style={styles.place}>
      <View style={styles.ground}>
        <Loader />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  ground: { padding: 12, borderRadius: 32, backgroundColor: colors.$white },
});
