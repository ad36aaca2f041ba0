import { type LayoutChangeEvent, StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { SCREEN_SETTING_KEYWORD_MANAGEMENT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn } from '@/navigation/moves';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

/** Leads to the alerts for new products that match a word. */
export function AddKeywordNotification({
  onLayout,
}: {
  isRegisterKeyword: true;
  onLayout?: (event: LayoutChangeEvent) => void;
}) {
  return (
    <Pressable
      accessibilityRole="button"
      style={styles.pill}
      onLayout={onLayout}
      onPress={() => {
        trackEvent('cta_add_keyword_alert');
        openOrReturn(SCREEN_SETTING_KEYWORD_MANAGEMENT);
      }}
    >
      <Icon name="bell" size={20} color={colors.$white} />
      <CustomText fontWeight="bold" style={styles.text}>
        {strings.register_keyword_notification}
      </CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 18,
    borderRadius: 22,
    backgroundColor: colors.$black,
    boxShadow: `0 2px 8px ${colors.$black_a25}`,
  },
  text: { ...typeScale.body, color: colors.$white },
});
