import { WebView } from 'react-native-webview';
import { useFootEdge } from '../window/useKeyboard';
import { PageLoader } from './PageLoader';
import type { WebPageProps } from './WebPage.types';

const everyOrigin = ['*'];
const renderLoader = () => <PageLoader />;

export function WebPage({
  address,
  onRequest,
  onMove,
  onFailure,
  onMessage,
  onScroll,
}: WebPageProps) {
  const edge = useFootEdge();
  return (
    <WebView
      source={{ uri: address }}
      // Pages know nothing of the system's bars, which would cover what stands at their foot.
      containerStyle={{ marginBottom: edge }}
      applicationNameForUserAgent="Quarel"
      // Otherwise the web view hands other schemes to the system without asking.
      originWhitelist={everyOrigin}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => onRequest(url, isTopFrame)}
      onNavigationStateChange={({ url }) => url && onMove?.(url)}
      onError={(event) => {
        if (!onFailure) return;
        event.preventDefault();
        onFailure();
      }}
      // A phone short of memory ends a page that nobody looks at, and leaves it blank.
      onContentProcessDidTerminate={onFailure}
      onRenderProcessGone={onFailure}
      onMessage={({ nativeEvent: { data, url } }) => onMessage?.(data, url)}
      onScroll={({ nativeEvent }) => onScroll?.(nativeEvent.contentOffset.y)}
      startInLoadingState
      renderLoading={renderLoader}
      allowsInlineMediaPlayback
      javaScriptEnabled
      javaScriptCanOpenWindowsAutomatically
      // A page's second window takes the place of its first: Android would show it nowhere.
      setSupportMultipleWindows={false}
      domStorageEnabled
      sharedCookiesEnabled
      thirdPartyCookiesEnabled
      scalesPageToFit
    />
  );
}
