import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isSameOrigin } from '../webAddress';
import { openFrame } from '../window/spareFrame.web';
import type { PaymentGatewayProps } from './paymentGateway.types';
import { paymentAddress, paymentPage, readResult } from './paymentPage';

/** The same in an iframe. Apps that it opens are browser windows. */
export function PaymentGateway({ storeId, request, loading, onResult }: PaymentGatewayProps) {
  const place = useRef<HTMLDivElement>(null);
  const frame = useRef<HTMLIFrameElement>(undefined);
  const [isLoaded, setIsLoaded] = useState(false);
  // Keep the page that a payment began with, even if the props change.
  const [page] = useState(() => ({
    src: paymentAddress(storeId, request),
    title: request.name,
    onload: () => setIsLoaded(true),
  }));
  useLayoutEffect(() => {
    if (place.current) frame.current = openFrame(place.current, page);
  }, [page]);
  useEffect(() => {
    const onMessage = ({ source, origin, data }: MessageEvent) => {
      const isFromPage =
        source === frame.current?.contentWindow && isSameOrigin(origin, paymentPage);
      const result = isFromPage && readResult(data);
      if (result) onResult(result);
    };
    window.addEventListener('message', onMessage);
    return () => window.removeEventListener('message', onMessage);
  }, [onResult]);
  return (
    <View style={styles.fill}>
      <div ref={place} style={{ width: '100%', height: '100%' }} />
      {!isLoaded && <View style={[StyleSheet.absoluteFill, styles.loading]}>{loading}</View>}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, loading: { backgroundColor: 'white' } });
