import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { typeScale } from '../basic/typeScale';
import { PickButton } from './PickButton';

type FramedPickProps = {
  label: string;
  /** The chosen value. */
  text?: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A framed button that opens a sheet to choose from and shows the chosen value. */
export function FramedPick({ label, text, onPress, style }: FramedPickProps) {
  const shown = text ?? strings.input_select_placeholder;
  return (
    <PickButton
      accessibilityLabel={`${label} ${shown}`}
      style={[styles.field, style]}
      onPress={onPress}
    >
      <CustomText style={[styles.text, text === undefined && { color: colors.$gray40 }]}>
        {shown}
      </CustomText>
      <Icon name="chevronDown" size={24} color={colors.$gray60} />
    </PickButton>
  );
}

const styles = StyleSheet.create({
  field: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  text: { ...typeScale.row, flex: 1 },
});
