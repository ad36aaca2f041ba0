import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { Path, Svg } from '@/ui/drawing/svg';

/** The speech-balloon frame of search fields. */
export function SearchBalloon({
  style,
  children,
}: {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}) {
  return (
    <View style={[styles.box, style]}>
      <Svg width={5} height={13} viewBox="0 0 5 13" style={styles.tail}>
        <Path d="M4 0H5V12L0 13C2.6 10.6 4 6.5 4 0z" fill={colors.$gray10} />
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 40,
    paddingLeft: 14,
    paddingRight: 10,
    borderRadius: 20,
    borderBottomLeftRadius: 0,
    backgroundColor: colors.$gray10,
  },
  tail: { position: 'absolute', left: -4, bottom: -1 },
});
