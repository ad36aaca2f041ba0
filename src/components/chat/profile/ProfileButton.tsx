import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon, type IconName } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

const looks = {
  grey: { ground: colors.$gray10, frame: colors.$gray10, text: colors.$black },
  black: { ground: colors.$active, frame: colors.$active, text: colors.$white },
  outlined: { ground: colors.$white, frame: colors.$gray30, text: colors.$black },
};

type ProfileButtonProps = {
  look: keyof typeof looks;
  icon?: IconName;
  text: string;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
};

/** A button of the mini profile. */
export function ProfileButton({ look, icon, text, style, onPress }: ProfileButtonProps) {
  const { ground, frame, text: color } = looks[look];
  return (
    <Pressable
      accessibilityRole="button"
      style={[styles.button, { backgroundColor: ground, borderColor: frame }, style]}
      onPress={onPress}
    >
      {icon && <Icon name={icon} size={20} color={color} />}
      <CustomText fontWeight="bold" style={[typeScale.card, { color }]}>
        {text}
      </CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderRadius: 4,
  },
});
