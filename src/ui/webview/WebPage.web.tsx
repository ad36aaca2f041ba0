import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { parseWebAddress } from '@/navigation/webAddress';
import { PageLoader } from './PageLoader';
import { useFrameMessages } from './useFrameMessages';
import type { WebPageProps } from './WebPage.types';

/**
 * A frame in place of the phone's web view. A browser lets the app see only into pages of its own
 * origin: there it catches clicks on links and asks about them, as the web view does.
 */
export function WebPage({
  address,
  title,
  onRequest,
  onMove,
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

  // The page keeps the listeners that it gets when it has come.
  const handleClick = useEvent((event: MouseEvent) => {
    const link = (event.target as Element | null)?.closest<HTMLAnchorElement>('a[href]');
    if (!link || event.defaultPrevented) return;
    if (!onRequest(link.href)) return event.preventDefault();
    // The frame is the only window that the page has.
    link.target = '_self';
    asked.current = link.href;
  });
  const handleScroll = useEvent(() =>
    onScroll?.(frame.current?.contentDocument?.scrollingElement?.scrollTop ?? 0),
  );

  /** The way back must work too while the page has the focus. */
  const passEscape = ({ key }: KeyboardEvent) => {
    if (key === 'Escape') document.dispatchEvent(new KeyboardEvent('keyup', { key }));
  };

  const handleLoad = () => {
    setIsLoaded(true);
    const page = frame.current?.contentDocument;
    if (page) {
      page.addEventListener('click', handleClick);
      page.addEventListener('keyup', passEscape);
      page.addEventListener('scroll', handleScroll);
      page.defaultView?.addEventListener('pagehide', () => setIsLoaded(false));
      onMove?.(page.URL);
    } else if (parseWebAddress(asked.current)?.origin === window.location.origin) {
      // A page of our own that can't be seen into is the browser's own error page.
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
          // Until then a click would get past the app.
          pointerEvents: isLoaded ? 'auto' : 'none',
        }}
      />
      {!isLoaded && <PageLoader />}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
