import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

type HeaderActionProps = {
  text: string;
  isReady: boolean;
  /** A grey one answers all the same where it has something to say. */
  isDisabled?: boolean;
  onPress: () => void;
};

/** A word beside a page's title that finishes what the page is for, once that can be done. */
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
  // Ends where the content does.
  button: {
    minHeight: 44,
    minWidth: 44,
    justifyContent: 'center',
    alignItems: 'flex-end',
    paddingRight: 6,
  },
});
