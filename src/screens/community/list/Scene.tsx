import { type ReactNode, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

/**
 * Mounts its content when first shown. While hidden, the content keeps its rows and scroll
 * position.
 */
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
    // Otherwise hidden content could be reached by keyboard in browsers.
    ...Platform.select<object>({ web: { visibility: 'hidden' } }),
  },
});
