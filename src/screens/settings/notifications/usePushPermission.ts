import { useEffect, useRef } from 'react';
import { Platform } from 'react-native';
import {
  allowsPush,
  hasPushPermission,
  requestAttPermission,
  requestPushPermission,
} from '@/foundation/device';
import { useEvent } from '@/foundation/useEvent';
import * as marketingPush from '@/platform/marketingPush';
import { openAppSettings } from '@/platform/systemLinks';
import { registerDevice } from '@/stores/registration';
import { useStore } from '@/stores/root';

/** The screen must stand before the system asks. */
const PAUSE = Platform.OS === 'android' ? 500 : 33;

/**
 * Keeps the service in line with what the phone allows, also when the user comes back from the
 * system's settings. Returns what asks for the permission.
 */
export function usePushPermission(): () => Promise<void> {
  const { AuthStore, DataStore } = useStore();
  const isActive = DataStore.appStateVisible === 'active';

  const register = async () => {
    if (!(await registerDevice(AuthStore))) return;
    if (AuthStore.userInfo?.allow_marketing_push) marketingPush.optIn();
    await requestAttPermission();
  };
  const isAsked = useRef(false);
  const check = useEvent(async () => {
    const { pushToken } = AuthStore;
    // Android leaves the app for its question: asked anew on return, it would never end.
    const isAllowed = isAsked.current
      ? allowsPush(await hasPushPermission())
      : await requestPushPermission();
    isAsked.current = true;
    if (isAllowed && !pushToken) await register();
    if (!isAllowed && pushToken) {
      await AuthStore.postDevicesFcmRevokeAllAsync().catch(() => undefined);
    }
  });
  useEffect(() => {
    if (!isActive) return;
    const timer = setTimeout(check, PAUSE);
    return () => clearTimeout(timer);
  }, [isActive]);

  return async () => {
    if (await requestPushPermission()) await register();
    else await openAppSettings();
  };
}
