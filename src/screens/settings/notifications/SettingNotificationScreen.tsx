import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { isOutcomeUnknown } from '@/api/errors';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import * as marketingPush from '@/platform/services/marketingPush';
import { createOptimisticToggles, isAccepted } from '@/stores/optimisticToggles';
import { useStore } from '@/stores/root';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { SwitchRow } from '@/ui/form/SwitchRow';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { type PushSwitch, pushSwitches } from './pushSwitches';
import { usePushPermission } from './usePushPermission';

const toggles = createOptimisticToggles<string>();

/** Notification settings, which also need the phone's permission. */
export const SettingNotificationScreen = observer(function SettingNotificationScreen() {
  const { AuthStore, UserStore } = useStore();
  const toast = useToast();
  const allow = usePushPermission();
  const user = AuthStore.userInfo;
  const canReceivePush = AuthStore.pushToken !== '';

  const change = async ({ title, isOn, set }: PushSwitch) => {
    if (!user) return;
    const couldAdvertise = user.allow_marketing_push;
    try {
      await toggles.toggle(title, isOn(user), (willBeOn) =>
        isAccepted(() => set(UserStore, willBeOn)),
      );
    } catch (error) {
      failureToast(toast, error);
      // After a lost response, the service may have changed the setting.
      if (isOutcomeUnknown(error)) {
        await AuthStore.renewUserInfo().catch(() => undefined);
      }
    }
    // The marketing subscription follows the service's setting, not the tap alone.
    const canAdvertise = AuthStore.userInfo?.allow_marketing_push;
    if (canAdvertise === couldAdvertise) return;
    if (canAdvertise) marketingPush.optIn();
    else marketingPush.optOut();
  };

  return (
    <ScrolledPage title={strings.setting_notification}>
      <ScrolledContent>
        {!canReceivePush && (
          <View style={styles.block}>
            <CustomText fontWeight="bold" style={typeScale.question}>
              {strings.turn_on_notification}
            </CustomText>
            <CustomText style={styles.description}>
              {strings.turn_on_notification_description}
            </CustomText>
            <ActionButton text={strings.allow_notifications} onPress={allow} />
          </View>
        )}
        <View style={!canReceivePush && styles.unreached}>
          {pushSwitches.map((each) => (
            <SwitchRow
              key={each.title}
              title={each.title}
              detail={each.detail(user)}
              isOn={toggles.over(each.title, each.isOn(user), (_, willBeOn) => willBeOn)}
              isDisabled={!canReceivePush}
              onPress={() => change(each)}
            />
          ))}
        </View>
      </ScrolledContent>
    </ScrolledPage>
  );
});

const styles = StyleSheet.create({
  block: { gap: 12, paddingTop: 12, paddingBottom: 24, paddingHorizontal: 20 },
  description: { ...typeScale.body, color: colors.$txt_secondary },
  unreached: { opacity: 0.5 },
});
