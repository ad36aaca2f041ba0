import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openFrame } from '../window/spareFrame.web';
import type { PaymentGatewayProps } from './paymentGateway.types';
import { paymentAddress, paymentPage, readResult } from './paymentPage';

/** The same in a frame. Apps that it opens are windows of the browser. */
export function PaymentGateway({ storeId, request, loading, onResult }: PaymentGatewayProps) {
  const place = useRef<HTMLDivElement>(null);
  const frame = useRef<HTMLIFrameElement>(undefined);
  const [isLoaded, setIsLoaded] = useState(false);
  // Whatever changes later, a payment that was begun stays.
  const [page] = useState(() => ({
    src: paymentAddress(storeId, request),
    title: request.name,
    onload: () => setIsLoaded(true),
  }));
  useLayoutEffect(() => {
    if (place.current) frame.current = openFrame(place.current, page);
  }, [page]);
  useEffect(() => {
    const hear = ({ source, origin, data }: MessageEvent) => {
      const isFromPage =
        source === frame.current?.contentWindow && origin === new URL(paymentPage).origin;
      const result = isFromPage && readResult(data);
      if (result) onResult(result);
    };
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [onResult]);
  return (
    <View style={styles.fill}>
      <div ref={place} style={{ width: '100%', height: '100%' }} />
      {!isLoaded && <View style={[StyleSheet.absoluteFill, styles.loading]}>{loading}</View>}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, loading: { backgroundColor: 'white' } });
