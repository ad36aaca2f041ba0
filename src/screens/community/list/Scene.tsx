import { type ReactNode, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

/** Made when it is first shown. Out of sight it keeps its rows and its place among them. */
export function Scene({ isShown, children }: { isShown: boolean; children: ReactNode }) {
  const [isMade, setIsMade] = useState(isShown);
  if (isShown && !isMade) setIsMade(true);
  if (!isMade) return null;
  return (
    <View aria-hidden={!isShown} style={[StyleSheet.absoluteFill, !isShown && styles.unseen]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: {
    opacity: 0,
    pointerEvents: 'none',
    // A browser would also let the keyboard in.
    ...Platform.select<object>({ web: { visibility: 'hidden' } }),
  },
});
