import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { parseWebAddress } from '@/platform/webAddress';
import { CenteredLoader } from '../basic/CenteredLoader';
import { useFrameMessages } from './useFrameMessages';
import type { WebPageProps } from './WebPage.types';

/**
 * An iframe instead of the phone's web view. Browsers only give access to pages of the same origin:
 * there, clicks on links are intercepted and passed to `onRequest`.
 */
export function WebPage({
  address,
  title,
  onRequest,
  onMove,
  onShow,
  onFailure,
  onMessage,
  onScroll,
}: WebPageProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const asked = useRef(address);
  const [isLoaded, setIsLoaded] = useState(false);

  useFrameMessages(frame, ({ origin, data }) =>
    onMessage?.(String(data), frame.current?.contentDocument?.URL ?? origin),
  );

  // The page keeps the listeners from its first load.
  const handleClick = useEvent((event: MouseEvent) => {
    const link = (event.target as Element | null)?.closest<HTMLAnchorElement>('a[href]');
    if (!link || event.defaultPrevented) return;
    if (!onRequest(link.href)) return event.preventDefault();
    // Opens links for a new window in the iframe.
    link.target = '_self';
    asked.current = link.href;
  });
  const handleScroll = useEvent(() =>
    onScroll?.(frame.current?.contentDocument?.scrollingElement?.scrollTop ?? 0),
  );

  /** Escape has to close the window even while the page has the focus. */
  const passEscape = ({ key }: KeyboardEvent) => {
    if (key === 'Escape') document.dispatchEvent(new KeyboardEvent('keyup', { key }));
  };

  const handleLoad = () => {
    setIsLoaded(true);
    const page = frame.current?.contentDocument;
    onShow?.(page?.URL ?? asked.current);
    if (page) {
      page.addEventListener('click', handleClick);
      page.addEventListener('keyup', passEscape);
      page.addEventListener('scroll', handleScroll);
      page.defaultView?.addEventListener('pagehide', () => setIsLoaded(false));
      onMove?.(page.URL);
    } else if (parseWebAddress(asked.current)?.origin === window.location.origin) {
      // If a page of our own origin is inaccessible, it is the browser's error page.
      onFailure?.();
    }
  };

  return (
    <View style={styles.page}>
      <iframe
        ref={frame}
        src={address}
        title={title}
        onLoad={handleLoad}
        style={{
          flex: 1,
          width: '100%',
          border: 0,
          // Before the page has loaded, its links aren't intercepted yet.
          pointerEvents: isLoaded ? 'auto' : 'none',
        }}
      />
      {!isLoaded && <CenteredLoader />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
