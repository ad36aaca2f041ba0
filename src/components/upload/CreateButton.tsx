import { observer } from 'mobx-react-lite';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { shownToast } from '@/ui/toast/shownToast';

const HEIGHT = 52;
const MARGIN = 16;

/** Bottom padding for lists, so that the button doesn't cover the last row. */
export const createButtonPadding = { paddingBottom: HEIGHT + 2 * MARGIN };

/** On pushed screens, also leaves room for the system's navigation bar. */
export function useCreateButtonPadding() {
  const { bottom } = useSafeAreaInsets();
  return {
    button: { bottom: MARGIN + bottom },
    list: { paddingBottom: createButtonPadding.paddingBottom + bottom },
  };
}

/** A floating button in the lower right corner of a list, where toasts take its place for a moment. */
export const CreateButton = observer(function CreateButton({
  onPress,
  style,
}: {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}) {
  return (
    <Pressable
      accessibilityRole="button"
      style={[styles.button, style, shownToast() && styles.covered]}
      onPress={onPress}
    >
      <Icon name="plus" size={20} color={colors.$white} />
      <CustomText fontWeight="bold" style={styles.text} props={{ allowFontScaling: false }}>
        {strings.write}
      </CustomText>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: MARGIN,
    bottom: MARGIN,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    width: 98,
    height: HEIGHT,
    borderRadius: HEIGHT / 2,
    backgroundColor: colors.$sunrise_orange_60,
    boxShadow: `0 4px 12px ${colors.$black_a20}`,
  },
  // It keeps its press and the focus, which iPhones take from anything fainter. It is lower, so that
  // what is visible above the toast can be pressed.
  covered: { opacity: 0.02, height: HEIGHT - 10 },
  text: { ...typeScale.body, color: colors.$white },
});
