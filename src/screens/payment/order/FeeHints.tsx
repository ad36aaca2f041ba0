import { type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FeeHint } from './FeeRow';

/** Wraps a page with fee hints, so that any touch on the page closes an open hint. */
export function FeeHints({ children }: { children: ReactNode }) {
  const [isShown, setIsShown] = useState(false);
  const hint = useMemo(() => ({ isShown, show: () => setIsShown(true) }), [isShown]);
  const hide = () => setIsShown(false);
  return (
    <View style={styles.page} onTouchStart={hide} onPointerDown={hide}>
      <FeeHint value={hint}>{children}</FeeHint>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
