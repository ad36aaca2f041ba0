import { StyleSheet } from 'react-native';
import { CustomText } from '@/components/basic/CustomText';
import { Icon } from '@/components/basic/Icon';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';

/** Leads from the beginning of a list to all of it. */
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
