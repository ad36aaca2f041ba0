/*
 * Draws a notice card with one button that leads to the platform's store. It takes no close
 * callback and keeps no state, so the card stays until the parent stops rendering it.
 */
import { Platform, StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { AOS_STORE_URL, IOS_STORE_URL } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { openAddress } from '@/platform/systemLinks';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { NoticeCard } from './NoticeCard';

/** Shown if this build is too old. The only button opens the store. */
export function ForceUpdate() {
  // iOS gets its own store address; every other platform, the web included, gets the Android one.
  // A failure to open is swallowed, so the card stays as it is and the button can be pressed
  // again.
  const openStore = () =>
    openAddress(Platform.OS === 'ios' ? IOS_STORE_URL : AOS_STORE_URL).catch(() => undefined);
  return (
    <NoticeCard
      title={strings.notification}
      button={
        <Pressable accessibilityRole="button" style={styles.button} onPress={openStore}>
          <CustomText fontWeight="bold" style={styles.label}>
            {strings.confirm}
          </CustomText>
        </Pressable>
      }
    >
      <CustomText fontWeight="medium" style={styles.text}>
        {strings.force_update_new_version}
      </CustomText>
    </NoticeCard>
  );
}

const styles = StyleSheet.create({
  text: { padding: 24, ...typeScale.body, textAlign: 'center' },
  button: { minHeight: 56, alignItems: 'center', justifyContent: 'center' },
  label: { ...typeScale.card, color: colors.$sunrise_orange },
});
