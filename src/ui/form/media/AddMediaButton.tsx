import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../../basic/CustomText';
import { Icon, type IconName } from '../../basic/Icon';
import { LoadingIcon } from '../../basic/LoadingIcon';
import { Pressable } from '../../basic/Pressable';
import { typeScale } from '../../basic/typeScale';

type AddMediaButtonProps = {
  text: string;
  icon?: IconName;
  /** There are no other tiles yet: it takes the full width. */
  isAlone: boolean;
  /** What was picked is still loading. */
  isLoading: boolean;
  /** Height of the tiles beside it. */
  height?: number;
  onPress: () => void;
};

/** A button with a dashed frame that adds a photo or video. */
export const AddMediaButton = ({
  text,
  icon = 'plus',
  isAlone,
  isLoading,
  height = 80,
  onPress,
}: AddMediaButtonProps) => {
  const PickIcon = isLoading ? LoadingIcon : Icon;
  return (
    <Pressable
      accessibilityRole="button"
      style={[styles.frame, { minHeight: height }, isAlone && styles.alone]}
      onPress={onPress}
    >
      <PickIcon name={icon} size={20} color={colors.$gray60} />
      <CustomText style={styles.text}>{text}</CustomText>
    </Pressable>
  );
};

const styles = StyleSheet.create({
  frame: {
    width: 80,
    gap: 4,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.$gray80_dark,
  },
  alone: { width: '100%', minHeight: 52, flexDirection: 'row', borderRadius: 8 },
  text: { ...typeScale.card, color: colors.$gray60 },
});
