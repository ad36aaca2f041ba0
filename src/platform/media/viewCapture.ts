import type { RefObject } from 'react';
import { Platform, type View } from 'react-native';

/**
 * Renders a view into a PNG file and returns its address. The view needs `collapsable={false}`. The
 * browser's package is large, so it is loaded on first use.
 */
export async function captureView(view: RefObject<View | null>): Promise<string> {
  const { captureRef } = await import('react-native-view-shot');
  const result = Platform.OS === 'web' ? 'data-uri' : 'tmpfile';
  return captureRef(view, { format: 'png', quality: 1, fileName: 'capture', result });
}
