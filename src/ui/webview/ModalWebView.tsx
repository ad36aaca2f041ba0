import { useEffect, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { APP_SCHEME } from '@/foundation/config';
import { useEvent } from '@/foundation/useEvent';
import { type NavigationHandle, useNavigationHandle, useScreenBlur } from '@/navigation/handle';
import { isSameAddress, parseWebAddress } from '@/platform/webAddress';
import { FullScreenModal } from '../modal/FullScreenModal';
import { type ToastHandle, ToastMessage, useToast } from '../toast/ToastMessage';
import { followRequest } from './followRequest';
import { type PageRequest, sortRequest } from './pageRequest';
import { WebPage } from './WebPage';
import { WebWindow } from './WebWindow';

type ModalWebViewProps = {
  /** An address, with or without a scheme. */
  uri?: string;
  /** Without it, the bar names the page's site. */
  title?: string;
  /** The navigation for links into the app; that of the surrounding screen by default. */
  navigation?: NavigationHandle;
  /** The opener then removes the web view. */
  onRequestClose: () => void;
};

/** A full-screen web page. Its links into the app open the app's screens. */
export function ModalWebView({
  uri = '',
  title = '',
  navigation,
  onRequestClose,
}: ModalWebViewProps) {
  const screen = useNavigationHandle();
  const screenToast = useToast();
  const ownToast = useRef<ToastHandle>(undefined);
  const [start] = useState(() => sortStart(uri));
  const [isVisible, setVisible] = useState(start.kind === 'page');
  const [hasFailed, setFailed] = useState(false);
  const place = useRef('');
  const [host, setHost] = useState(parseWebAddress(start.address)?.host);
  const close = () => setVisible(false);
  useScreenBlur(close);

  const follow = (request: PageRequest) =>
    followRequest(request, navigation ?? screen, (problem) => {
      // The window may have closed before the link failed.
      const toast = ownToast.current ?? screenToast;
      toast.show(problem);
    });

  const followStart = useEvent(async () => {
    if (start.kind === 'page') return;
    const outcome = await follow(start);
    if (outcome === 'close' || start.kind === 'appLink') return onRequestClose();
    setFailed(true);
    setVisible(true);
  });
  useEffect(() => {
    followStart();
  }, []);

  const followFromPage = async (request: PageRequest) => {
    const outcome = await follow(request);
    if (outcome === 'close') onRequestClose();
    if (outcome === 'fail') setFailed(true);
  };
  const moved = (address: string) => {
    // Android's web view reports the address again after the page has failed to load.
    if (address === place.current) return;
    place.current = address;
    setFailed(address.startsWith('about:blank'));
  };
  const mayLoad = (address: string, isTopFrame?: boolean) => {
    const request = sortRequest(address, Platform.OS, isTopFrame);
    if (request.kind === 'page' || isSameAddress(address, start.address)) return true;
    followFromPage(request);
    return false;
  };

  return (
    <FullScreenModal isVisible={isVisible} onRequestClose={close} onHidden={onRequestClose}>
      <WebWindow title={title} host={host} hasFailed={hasFailed} onPressClose={close}>
        {start.kind === 'page' && (
          <WebPage
            address={start.address}
            title={title}
            onRequest={mayLoad}
            onMove={moved}
            // A page can show others that it has written itself ("blob:…"): they belong to its site.
            onShow={(shown) => setHost((last) => parseWebAddress(shown)?.host ?? last)}
            onFailure={() => setFailed(true)}
          />
        )}
      </WebWindow>
      <ToastMessage
        getRef={(handle) => {
          ownToast.current = handle;
        }}
      />
    </FullScreenModal>
  );
}

/** The initial address is shown as a page, even if the app has a screen for it. */
function sortStart(uri: string): PageRequest {
  const isWhole = /^https?:/i.test(uri) || uri.startsWith(APP_SCHEME);
  const address = isWhole ? uri : `https://${uri}`;
  const request = sortRequest(address, Platform.OS);
  const isPage = request.kind === 'appLink' && !address.startsWith(APP_SCHEME);
  return isPage ? { kind: 'page', address } : request;
}
