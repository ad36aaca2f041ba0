import { useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { afterPayment } from '@/navigation/interruptions';
import { openDeepLink } from '@/navigation/openDeepLink';
import { useStore } from '@/stores/root';
import { useToast } from '@/ui/toast/ToastMessage';
import { useDeepLinkURL, useDynamicLinkURL } from './sources';

/**
 * Opens links from outside the app. Each is first removed from its source, so that it opens only
 * once.
 */
export function useLinks(): void {
  const { AuthStore, DataStore } = useStore();
  const toast = useToast();
  const { deepLinkURL, resetDeepLinkURL } = useDeepLinkURL();
  const { dynamicLinkURL, resetDynamicLinkURL } = useDynamicLinkURL();
  const { deferredDeeplink } = DataStore;

  const handleDeepLink = useEvent(async (link: string) => {
    await afterPayment();
    await AuthStore.freshenToken();
    const failure = await openDeepLink(link);
    if (failure) toast.show(failure);
  });

  useEffect(() => {
    if (!dynamicLinkURL) return;
    resetDynamicLinkURL();
    handleDeepLink(dynamicLinkURL);
  }, [dynamicLinkURL, resetDynamicLinkURL]);

  useEffect(() => {
    if (!deepLinkURL || dynamicLinkURL) return;
    resetDeepLinkURL();
    handleDeepLink(deepLinkURL);
  }, [deepLinkURL, dynamicLinkURL, resetDeepLinkURL]);

  useEffect(() => {
    if (!deferredDeeplink) return;
    DataStore.setDeferredDeeplink('');
    handleDeepLink(deferredDeeplink);
  }, [deferredDeeplink, DataStore]);
}
