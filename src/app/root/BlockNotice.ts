import { autorun, reaction } from 'mobx';
import { useEffect } from 'react';
import { useStore } from '@/stores/root';
import { useToast } from '@/ui/toast/ToastMessage';

const notices = {
  10302: 'blockAccountFraudHistory',
  25309: 'blockAccountFraudHistory',
  55501: 'blockAccountByAdmin',
  55502: 'blockAccountFromService',
} as const;

const NONE = -1;

/**
 * Tells a user once why the account was blocked, also when that has just ended the session. It may
 * have ended while the app was starting. A service that is switched off ends it, too. Draws nothing.
 */
export function BlockNotice() {
  const { AuthStore, DataStore } = useStore();
  const toast = useToast();
  useEffect(
    () =>
      autorun(() => {
        const code = AuthStore.blockUserErrorCode;
        if (code <= NONE) return;
        AuthStore.setBlockUserErrorCode(NONE);
        const notice = notices[code as keyof typeof notices];
        if (!notice) return;
        toast.show(notice);
      }),
    [AuthStore, toast],
  );
  useEffect(
    () =>
      reaction(
        () => AuthStore.isSignIn,
        (isSignIn) => {
          if (!isSignIn && DataStore.isClosed && !DataStore.isForceUpdate) {
            toast.show('serviceClosed');
          }
        },
      ),
    [AuthStore, DataStore, toast],
  );
  return null;
}
