import type { Ref } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the web view that all others use
import { WebView as LibraryWebView, type WebViewProps } from 'react-native-webview';

export type WebViewHandle = LibraryWebView;

const everyOrigin = ['*'];

/** The phone's web view. Whoever shows one decides which addresses its page may open. */
export const WebView = (props: WebViewProps & { ref?: Ref<WebViewHandle> }) => (
  <LibraryWebView
    // Otherwise the web view opens other schemes in other apps without asking.
    originWhitelist={everyOrigin}
    // Otherwise Android tells every page where the user is, without asking.
    geolocationEnabled={false}
    {...props}
  />
);
