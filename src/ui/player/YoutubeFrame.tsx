import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { isSameAddress } from '@/platform/webAddress';
import { WebView, type WebViewHandle } from '@/platform/webView';
import type { YoutubeFrameProps } from './YoutubeFrame.types';

export function YoutubeFrame({ ref, page, mayFillScreen, onEvent }: YoutubeFrameProps) {
  const view = useRef<WebViewHandle>(null);
  useImperativeHandle(
    ref,
    () => ({
      run: (command, second = 0) =>
        view.current?.injectJavaScript(`run('${command}', ${second}); true;`),
    }),
    [],
  );
  return (
    <WebView
      ref={view}
      // The video site refuses to play in pages without an origin.
      source={{ html: page, baseUrl: WEB_SERVICE_ORIGIN }}
      // Links in the player open outside instead of replacing it. Android doesn't report
      // `isTopFrame`, and never asks about frames within the page.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) =>
        isTopFrame === false || isSameAddress(url, WEB_SERVICE_ORIGIN)
      }
      onMessage={({ nativeEvent }) => onEvent(JSON.parse(nativeEvent.data))}
      allowsInlineMediaPlayback
      allowsFullscreenVideo={mayFillScreen}
      mediaPlaybackRequiresUserAction={false}
      scrollEnabled={false}
      setSupportMultipleWindows={false}
      renderToHardwareTextureAndroid
      style={StyleSheet.absoluteFill}
    />
  );
}
