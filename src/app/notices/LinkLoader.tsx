/*
 * Draws a loader on a white ground while a link is opening, but only once `useDelayedFlag` lets
 * the flag through, so that a quick link shows none.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { isLinkLoading } from '@/navigation/openDeepLink';
import { CenteredLoader } from '@/ui/basic/CenteredLoader';
import { useDelayedFlag } from '@/ui/motion/useDelayedFlag';

/** Shows that a tapped link is on its way. */
export const LinkLoader = observer(function LinkLoader() {
  // Read while rendering, because `observer` follows only what is read then.
  const isLate = useDelayedFlag(isLinkLoading());
  return isLate ? <CenteredLoader style={styles.ground} /> : null;
});

const styles = StyleSheet.create({
  ground: { padding: 12, borderRadius: 32, backgroundColor: colors.$white },
});
