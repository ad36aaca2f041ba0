import { useState } from 'react';
import { Platform } from 'react-native';
import { useNavigationHandle } from '@/navigation/handle';
import { isSameAddress } from '@/platform/webAddress';
import { usePageScroll } from '@/ui/page/PageContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { useToast } from '@/ui/toast/ToastMessage';
import { followRequest } from '@/ui/webview/followRequest';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import { sortRequest } from '@/ui/webview/pageRequest';
import { WebPage } from '@/ui/webview/WebPage';
import type { WebPageProps } from '@/ui/webview/WebPage.types';
import { postedAddress } from './postedAddress';

type ServicePageProps = {
  address: string;
  /** Accessibility label. */
  name: string;
  /** Whether the page may ask the app to open other addresses. */
  canPostLinks?: boolean;
};

/** A page of the service's web site as a screen. */
export function ServicePage({ address, name, canPostLinks = false }: ServicePageProps) {
  const navigation = useNavigationHandle();
  const toast = useToast();
  const [opened, setOpened] = useState<string>();
  const mayLoad = (next: string, isTopFrame?: boolean) => {
    const request = sortRequest(next, Platform.OS, isTopFrame);
    // The app's screen for this address is this one, so it has to load here.
    if (request.kind === 'page' || isSameAddress(next, address)) return true;
    followRequest(request, navigation, toast.show);
    return false;
  };
  return (
    <ScrolledPage>
      <ScrolledWebPage
        address={address}
        title={name}
        onRequest={mayLoad}
        onMessage={
          canPostLinks ? (text, page) => setOpened(postedAddress(text, page) ?? opened) : undefined
        }
      />
      {opened && (
        <ModalWebView key={opened} uri={opened} onRequestClose={() => setOpened(undefined)} />
      )}
    </ScrolledPage>
  );
}

const ScrolledWebPage = (props: WebPageProps) => (
  <WebPage {...props} onScroll={usePageScroll().scrollTo} />
);
