import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

/** Offers to report a product's seller instead. */
export const ReportSellerLink = ({
  nickname,
  onPress,
}: {
  nickname?: string;
  onPress: () => void;
}) => (
  <View style={styles.row}>
    <CustomText style={styles.text}>{fillText(strings.report_account_q, nickname)}</CustomText>
    <Pressable accessibilityRole="button" hitSlop={13} onPress={onPress}>
      <CustomText fontWeight="bold" style={styles.link}>
        {strings.report_account}
      </CustomText>
    </Pressable>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 12,
    rowGap: 4,
    paddingVertical: 20,
    paddingHorizontal: 20,
  },
  text: { ...typeScale.body, flexShrink: 1, color: colors.$txt_secondary },
  link: { ...typeScale.body, color: colors.$sunrise_orange_60 },
});
