/*
 * Hosts the player page in a web view. Commands go in as injected script that calls the page's
 * global `run`, and the page's messages come back as JSON for `onEvent`.
 */
import { useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { WebView, type WebViewHandle } from '@/platform/webView';
import { inlinePage } from '../webview/inlinePage';
import type { YoutubeFrameProps } from './YoutubeFrame.types';

export function YoutubeFrame({ ref, page, mayFillScreen, onEvent }: YoutubeFrameProps) {
  const view = useRef<WebViewHandle>(null);
  useImperativeHandle(
    ref,
    () => ({
      // `run('pause')` injects `run('pause', 0); true;`, where the last value gives the script a
      // plain result.
      run: (command, second = 0) =>
        view.current?.injectJavaScript(`run('${command}', ${second}); true;`),
    }),
    [],
  );
  return (
    <WebView
      ref={view}
      {...inlinePage(page)}
      onMessage={({ nativeEvent }) => onEvent(JSON.parse(nativeEvent.data))}
      allowsInlineMediaPlayback
      allowsFullscreenVideo={mayFillScreen}
      mediaPlaybackRequiresUserAction={false}
      scrollEnabled={false}
      renderToHardwareTextureAndroid
      style={StyleSheet.absoluteFill}
    />
  );
}
