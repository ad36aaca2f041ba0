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
 * Renders nothing. Shows a toast once if the account was blocked, even if that has ended the
 * session or happened while the app was starting, and if the service was closed.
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
