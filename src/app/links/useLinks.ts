import { reaction } from 'mobx';
import { useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { afterPayment } from '@/navigation/interruptions';
import { cancelDeepLink, openDeepLink } from '@/navigation/openDeepLink';
import { useStore } from '@/stores/root';
import { useToast } from '@/ui/toast/ToastMessage';

/** Opens links from outside the app, also one that arrived before the user was signed in. */
export function useLinks(): void {
  const { AuthStore, DataStore } = useStore();
  const toast = useToast();

  const handleDeepLink = useEvent(async (link: string) => {
    if (!link) return;
    // Removed first, so that it opens only once.
    DataStore.setDeferredDeeplink('');
    await afterPayment();
    await AuthStore.freshenToken();
    const failure = await openDeepLink(link);
    if (failure) toast.show(failure);
  });

  useEffect(() => {
    const stop = reaction(() => DataStore.deferredDeeplink, handleDeepLink, {
      fireImmediately: true,
    });
    return () => {
      stop();
      cancelDeepLink();
    };
  }, [DataStore]);
}
