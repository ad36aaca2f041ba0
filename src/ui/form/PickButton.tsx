import { Keyboard } from 'react-native';
import { Pressable, type PressableProps } from '../basic/Pressable';

type PickButtonProps = Omit<PressableProps, 'onPress'> & { onPress: () => void };

/**
 * The button of a value that is chosen elsewhere. Closes the keyboard: iPhones would open it again on the
 * way back.
 */
export const PickButton = ({ onPress, ...props }: PickButtonProps) => (
  <Pressable
    accessibilityRole="button"
    {...props}
    onPress={() => {
      Keyboard.dismiss();
      onPress();
    }}
  />
);
