import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

type Size = { width: number; height: number };

/** How large a view is, once that is known. */
export function useSize() {
  const [size, setSize] = useState<Size>();
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout;
    // So a browser measures what lies below another screen.
    if (width === 0 && height === 0) return;
    setSize((last) => (last?.width === width && last.height === height ? last : { width, height }));
  };
  return [size, measure] as const;
}
