import { type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FeeHint } from './FeeRow';

/** Around a page with the fee: its hint goes at the next touch, wherever on the page that is. */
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
