/*
 * Draws an outlined button with a chevron and leaves the destination to `onPress`. Its visible
 * text is the same wherever it is used, so the accessibility label puts `of` in front to tell
 * several such buttons on one screen apart.
 */
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

/** Opens the whole list below its first items. */
export const ViewAllButton = ({ of, onPress }: { of: string; onPress: () => void }) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={`${of} ${strings.view_all}`}
    style={styles.button}
    onPress={onPress}
  >
    <CustomText fontWeight="bold" style={styles.text}>
      {strings.view_all}
    </CustomText>
    <Icon name="chevronRight" size={20} color={colors.$txt_secondary} />
  </Pressable>
);

/**
 * A minimum height instead of a fixed one lets the button grow with enlarged text.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginTop: 12,
    marginHorizontal: 20,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  text: { ...typeScale.title, color: colors.$txt_secondary },
});
