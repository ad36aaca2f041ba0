import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { log } from '../log';
import { openAddress } from '../systemLinks';
import { isForOtherApp, isSameOrigin, parseWebAddress } from '../webAddress';
import { WebView, type WebViewHandle } from '../webView';
import { openIntent } from './intent';
import type { PaymentGatewayProps } from './paymentGateway.types';
import { failed, handOver, paymentPage, paymentText, READY, readResult } from './paymentPage';

/** Shows the payment gateway's web pages, which may send the buyer to another app. */
export function PaymentGateway({ storeId, request, loading, onResult }: PaymentGatewayProps) {
  const { merchant_uid, app_scheme } = request;
  const view = useRef<WebViewHandle>(null);
  const openApp = async (address: string) => {
    try {
      await (address.startsWith('intent:') ? openIntent(address) : openAddress(address));
    } catch (error) {
      log('Payment app', error);
      onResult(failed(merchant_uid, '결제 앱을 열 수 없습니다'));
    }
  };
  const fail = () => onResult(failed(merchant_uid, '결제 페이지를 열 수 없습니다'));
  return (
    <WebView
      ref={view}
      source={{ uri: paymentPage }}
      style={styles.fill}
      applicationNameForUserAgent="Quarel"
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        if (url.startsWith(app_scheme)) onResult();
        else if (isForOtherApp(url)) openApp(url);
        // An empty window, such as "about:blank", must not replace the payment.
        else return isTopFrame === false || parseWebAddress(url) !== undefined;
        return false;
      }}
      // Opens new windows in the same view, where the payment's session is.
      setSupportMultipleWindows={false}
      javaScriptCanOpenWindowsAutomatically
      onMessage={({ nativeEvent: { url, data } }) => {
        if (!isSameOrigin(url, paymentPage)) return;
        if (data === READY) view.current?.injectJavaScript(handOver(paymentText(storeId, request)));
        const result = readResult(data);
        if (result) onResult(result);
      }}
      onError={(event) => {
        // The address of another app is no page that could be missing from the payment.
        if (isForOtherApp(event.nativeEvent.url)) event.preventDefault();
        else fail();
      }}
      // When memory is low, the system ends the page while the buyer is in a bank's app, and it
      // stays blank.
      onContentProcessDidTerminate={fail}
      onRenderProcessGone={fail}
      startInLoadingState
      renderLoading={() => <View style={[StyleSheet.absoluteFill, styles.loading]}>{loading}</View>}
      sharedCookiesEnabled
      thirdPartyCookiesEnabled
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, loading: { backgroundColor: 'white' } });
