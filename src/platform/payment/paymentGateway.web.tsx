import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSameOrigin } from '../webAddress';
import { openFrame } from '../window/spareFrame.web';
import type { PaymentGatewayProps } from './paymentGateway.types';
import { paymentPage, paymentText, READY, readResult } from './paymentPage';

/** The same in an iframe. Apps that it opens are browser windows. */
export function PaymentGateway({ storeId, request, loading, onResult }: PaymentGatewayProps) {
  const place = useRef<HTMLDivElement>(null);
  const frame = useRef<HTMLIFrameElement>(undefined);
  const [isLoaded, setIsLoaded] = useState(false);
  // Keep the page and the payment that it began with, even if the props change.
  const [page] = useState(() => ({
    src: paymentPage,
    title: request.name,
    onload: () => setIsLoaded(true),
  }));
  const [payment] = useState(() => paymentText(storeId, request));
  // Listens before the page opens, which may be ready at once.
  useLayoutEffect(() => {
    const onMessage = ({ source, origin, data }: MessageEvent) => {
      const opened = frame.current?.contentWindow;
      if (!opened || source !== opened || !isSameOrigin(origin, paymentPage)) return;
      // The browser drops it if the frame shows another site by now.
      if (data === READY) opened.postMessage(payment, origin);
      const result = readResult(data);
      if (result) onResult(result);
    };
    window.addEventListener('message', onMessage);
    return () => window.removeEventListener('message', onMessage);
  }, [payment, onResult]);
  useLayoutEffect(() => {
    if (place.current) frame.current = openFrame(place.current, page);
  }, [page]);
  return (
    <View style={styles.fill}>
      <div ref={place} style={{ width: '100%', height: '100%' }} />
      {!isLoaded && <View style={[StyleSheet.absoluteFill, styles.loading]}>{loading}</View>}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, loading: { backgroundColor: 'white' } });
