import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

type HeaderActionProps = {
  text: string;
  /** Whether the task can be completed; the text is grey until then. */
  isReady: boolean;
  /** `!isReady` by default. False if a tap on the grey button explains what is missing. */
  isDisabled?: boolean;
  onPress: () => void;
};

/** A text button in a page's header that completes its task, such as "done". */
export const HeaderAction = ({
  text,
  isReady,
  isDisabled = !isReady,
  onPress,
}: HeaderActionProps) => (
  <Pressable
    accessibilityRole="button"
    disabled={isDisabled}
    hitSlop={8}
    style={styles.button}
    onPress={onPress}
  >
    <CustomText
      fontWeight="bold"
      style={[typeScale.row, { color: isReady ? colors.$sunrise_orange_60 : colors.$gray70_dark }]}
    >
      {text}
    </CustomText>
  </Pressable>
);

const styles = StyleSheet.create({
  // Aligned with the content's edge.
  button: {
    minHeight: 44,
    minWidth: 44,
    justifyContent: 'center',
    alignItems: 'flex-end',
    paddingRight: 6,
  },
});
