import { Platform } from 'react-native';
import { errorStatus } from '@/api/errors';
import { getPushToken } from '@/foundation/pushToken';
import { deviceId } from '@/platform/storage/deviceId';
import { enqueueRequest } from './requests';
import type { RootStore } from './root';

type Auth = RootStore['AuthStore'];

const FIRST_PAUSE = 1_000;
const MAX_TRIES = 5;

/** Only one registration runs at a time: two would revoke each other's result. */
let chain: { done: Promise<boolean>; end: () => void } | undefined;

/**
 * Registers this phone for push messages. If the service refuses, all of the user's registrations
 * are revoked and it is tried again, with growing pauses. Resolves with whether the phone is
 * registered, as far as known.
 */
export function registerDevice(auth: Auth): Promise<boolean> {
  if (chain) return chain.done;
  let isOver = false;
  let endPause: (() => void) | undefined;
  const pause = (time: number) =>
    new Promise<void>((resolve) => {
      const timer = setTimeout(resolve, time);
      endPause = () => {
        clearTimeout(timer);
        resolve();
      };
    });

  const register = async (): Promise<boolean> => {
    for (let count = 0; count < MAX_TRIES; count += 1) {
      if (count > 0) {
        await pause(FIRST_PAUSE * 2 ** (count - 1));
        if (isOver || !auth.isSignIn) return false;
        await auth.postDevicesFcmRevokeAllAsync();
      }
      const [registration_id, device_id] = await Promise.all([getPushToken(), deviceId()]);
      if (!registration_id || isOver || !auth.isSignIn) return false;
      const type = Platform.OS === 'ios' ? 'ios' : 'android';
      const nickname = auth.userInfo?.nickname ?? '';
      try {
        // The last user's sign-out may still be revoking this phone's registration.
        const device = { registration_id, device_id, type, nickname } as const;
        await enqueueRequest(() => auth.postDevicesFcmAsync(device)).answer;
        return true;
      } catch (error) {
        if (errorStatus(error) !== 400) return false;
      }
    }
    return false;
  };

  const mine = {
    done: register()
      .catch(() => false)
      .finally(() => {
        if (chain === mine) chain = undefined;
      }),
    end: () => {
      isOver = true;
      endPause?.();
    },
  };
  chain = mine;
  return mine.done;
}

/** Stops trying, as nobody is signed in any more. */
export function endRegistration(): void {
  chain?.end();
  chain = undefined;
}
