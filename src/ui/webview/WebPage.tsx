import { isForOtherApp } from '@/platform/webAddress';
import { WebView } from '@/platform/webView';
import { CenteredLoader } from '../basic/CenteredLoader';
import { useBottomInset } from '../window/useKeyboard';
import type { WebPageProps } from './WebPage.types';

const renderLoader = () => <CenteredLoader />;

export function WebPage({
  address,
  onRequest,
  onMove,
  onShow,
  onFailure,
  onMessage,
  onScroll,
}: WebPageProps) {
  const edge = useBottomInset();
  return (
    <WebView
      source={{ uri: address }}
      // Web pages ignore the system's bars, which would cover their lower edge.
      containerStyle={{ marginBottom: edge }}
      applicationNameForUserAgent="Quarel"
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => onRequest(url, isTopFrame)}
      onNavigationStateChange={({ url }) => url && onMove?.(url)}
      // All other events also tell of addresses that a page asks for and never loads. On iPhones
      // this one doesn't with our patch.
      onLoadProgress={({ nativeEvent: { url } }) => url && onShow?.(url)}
      onError={(event) => {
        // The address of another app is no page that could be missing.
        const isPage = !isForOtherApp(event.nativeEvent.url);
        if (onFailure || !isPage) event.preventDefault();
        if (isPage) onFailure?.();
      }}
      // When memory is low, the system ends a page in the background and leaves it blank.
      onContentProcessDidTerminate={onFailure}
      onRenderProcessGone={onFailure}
      onMessage={({ nativeEvent: { data, url } }) => onMessage?.(data, url)}
      onScroll={({ nativeEvent }) => onScroll?.(nativeEvent.contentOffset.y)}
      startInLoadingState
      renderLoading={renderLoader}
      allowsInlineMediaPlayback
      javaScriptEnabled
      javaScriptCanOpenWindowsAutomatically
      // Opens new windows in the same view: Android would load them invisibly.
      setSupportMultipleWindows={false}
      domStorageEnabled
      sharedCookiesEnabled
      thirdPartyCookiesEnabled
      scalesPageToFit
    />
  );
}
