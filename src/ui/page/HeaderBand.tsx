import { StyleSheet, View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';

/** Below the system's own bar. */
const HEIGHT = 56;

export const useHeaderHeight = () => useSafeAreaInsets().top + HEIGHT;

/** The strip at the top of a screen. Whatever stands in one is in the same place on all of them. */
export function HeaderBand({ style, ...props }: ViewProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View {...props} style={[styles.band, { height: top + HEIGHT, paddingTop: top }, style]} />
  );
}

/** Parts what stays at the top from what is scrolled below it. */
export const HeaderLine = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    // An icon of 32 ends 6 before its edge, and so in line with the content.
    paddingHorizontal: 14,
  },
  line: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: 1,
    backgroundColor: colors.$gray90_dark,
  },
});
