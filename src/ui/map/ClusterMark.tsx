import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { typeScale } from '../basic/typeScale';

export const CLUSTER_SIZE = 28;
const MOST = 99;

/** The marker of a cluster. */
export function ClusterMark({ count }: { count: number }) {
  return (
    <View style={styles.circle}>
      <CustomText
        fontWeight="bold"
        style={styles.count}
        props={{ allowFontScaling: false, numberOfLines: 1 }}
      >
        {count > MOST ? `${MOST}+` : count}
      </CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {
    width: CLUSTER_SIZE,
    height: CLUSTER_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: CLUSTER_SIZE / 2,
    borderWidth: 1.6,
    borderColor: colors.$white,
    backgroundColor: colors.$sunrise_orange_50,
  },
  count: { flexShrink: 0, ...typeScale.card, color: colors.$white },
});
