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

/** The screen must stand before the system asks. */
const PAUSE = Platform.OS === 'android' ? 500 : 33;

const ignore = () => undefined;

/**
 * Keeps the service in line with what the phone allows, also when the user comes back from the
 * system's settings. Returns what asks for the permission.
 */
export function usePushPermission(): () => Promise<void> {
  const { AuthStore } = useStore();

  const register = async () => {
    if (!(await registerDevice(AuthStore))) return;
    if (AuthStore.userInfo?.allow_marketing_push) marketingPush.optIn();
    await requestAttPermission();
  };
  const follow = useEvent(async (isAllowed: boolean) => {
    const isRegistered = AuthStore.pushToken !== '';
    if (isAllowed && !isRegistered) await register();
    if (!isAllowed && isRegistered) await AuthStore.postDevicesFcmRevokeAllAsync().catch(ignore);
  });
  useEffect(() => {
    const timer = setTimeout(async () => follow(await requestPushPermission()), PAUSE);
    return () => clearTimeout(timer);
  }, []);
  // Only a look: Android's question leads out of the app and back, and would be put once more.
  useAppForeground(() => {
    hasPushPermission()
      .then((status) => follow(allowsPush(status)))
      .catch(ignore);
  });

  return async () => {
    if (await requestPushPermission()) await register();
    else await openAppSettings();
  };
}
