import { useEffect } from 'react';
import { Platform } from 'react-native';
import {
  allowsPush,
  hasPushPermission,
  requestAttPermission,
  requestPushPermission,
} from '@/foundation/permissions';
import { useEvent } from '@/foundation/useEvent';
import * as marketingPush from '@/platform/services/marketingPush';
import { openAppSettings } from '@/platform/systemLinks';
import { registerDevice } from '@/stores/pushRegistration';
import { useStore } from '@/stores/root';
import { useAppForeground } from '@/stores/useAppForeground';

/** Milliseconds until the screen's transition has ended, before the system asks. */
const TRANSITION_TIME = Platform.OS === 'android' ? 500 : 33;

const ignore = () => undefined;

/**
 * Keeps the service's setting in line with the phone's permission, also when the user returns from
 * the system settings. Returns a function that asks for the permission.
 */
export function usePushPermission(): () => Promise<void> {
  const { AuthStore } = useStore();

  const register = async () => {
    if (!(await registerDevice(AuthStore))) return;
    if (AuthStore.userInfo?.allow_marketing_push) marketingPush.optIn();
    await requestAttPermission();
  };
  const syncSetting = useEvent(async (isAllowed: boolean) => {
    const isRegistered = AuthStore.pushToken !== '';
    if (isAllowed && !isRegistered) await register();
    if (!isAllowed && isRegistered) await AuthStore.postDevicesFcmRevokeAllAsync().catch(ignore);
  });
  useEffect(() => {
    const timer = setTimeout(
      async () => syncSetting(await requestPushPermission()),
      TRANSITION_TIME,
    );
    return () => clearTimeout(timer);
  }, []);
  // Checks without asking: on Android, the permission dialog itself sends the app to the background
  // and back, and would be repeated.
  useAppForeground(() => {
    hasPushPermission()
      .then((status) => syncSetting(allowsPush(status)))
      .catch(ignore);
  });

  return async () => {
    if (await requestPushPermission()) await register();
    else await openAppSettings();
  };
}
