import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PaymentGatewayProps } from './paymentGateway.types';
import { paymentAddress, paymentPage, readResult } from './paymentPage';

/** The same in a frame. Apps that it opens are windows of the browser. */
export function PaymentGateway({ storeId, request, loading, onResult }: PaymentGatewayProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [isLoaded, setIsLoaded] = useState(false);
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
      <iframe
        ref={frame}
        src={paymentAddress(storeId, request)}
        title={request.name}
        onLoad={() => setIsLoaded(true)}
        style={{ width: '100%', height: '100%', border: 0 }}
      />
      {!isLoaded && <View style={[StyleSheet.absoluteFill, styles.loading]}>{loading}</View>}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, loading: { backgroundColor: 'white' } });
