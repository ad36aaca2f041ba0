import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { BtnToggle } from '../basic/BtnToggle';
import { CustomText } from '../basic/CustomText';
import { typeScale } from '../basic/typeScale';

type SwitchRowProps = {
  title: string;
  /** An explanation below the title. */
  detail?: string;
  isOn: boolean;
  isDisabled?: boolean;
  /** Only the switch reacts to taps, not the row. */
  onPress: () => void;
};

/** A setting with a switch, and a separator below. */
export const SwitchRow = ({ title, detail, isOn, isDisabled, onPress }: SwitchRowProps) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <CustomText style={typeScale.row}>{title}</CustomText>
      {detail !== undefined && <CustomText style={styles.detail}>{detail}</CustomText>}
    </View>
    <BtnToggle isOn={isOn} props={{ accessibilityLabel: title, disabled: isDisabled, onPress }} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    minHeight: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 20,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
  },
  texts: { flex: 1, gap: 2 },
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
});
