import { StyleSheet, View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';

/** Without the status bar. */
const HEIGHT = 56;

export const useHeaderHeight = () => useSafeAreaInsets().top + HEIGHT;

/** The bar at the top of every screen, with the same height and margins. */
export function HeaderBand({ style, ...props }: ViewProps) {
  const { top } = useSafeAreaInsets();
  return (
    <View {...props} style={[styles.band, { height: top + HEIGHT, paddingTop: top }, style]} />
  );
}

/** Separates the header from the content that scrolls below it. */
export const HeaderLine = () => <View style={styles.line} />;

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    // An icon of size 32 has 6 points of empty space at its edge, which aligns it with the content.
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
