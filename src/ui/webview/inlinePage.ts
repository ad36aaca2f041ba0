import { WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { isSameAddress } from '@/platform/webAddress';

/** Shows HTML that the app itself holds, and that no link can replace. */
export const inlinePage = (html: string) => ({
  // Players and widgets refuse to work in pages without an origin.
  source: { html, baseUrl: WEB_SERVICE_ORIGIN },
  // Android doesn't report `isTopFrame`, and never asks about frames within the page.
  onShouldStartLoadWithRequest: ({ url, isTopFrame }: { url: string; isTopFrame?: boolean }) =>
    isTopFrame === false || isSameAddress(url, WEB_SERVICE_ORIGIN),
  setSupportMultipleWindows: false,
});

/** For the scripts of such a page: `post` sends a text to the app, or to the page around a frame. */
export const postFunction = `function post(text) {
  if (window.ReactNativeWebView) ReactNativeWebView.postMessage(text);
  else parent.postMessage(text, '*');
}`;
