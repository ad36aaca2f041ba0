import { useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';

type Size = { width: number; height: number };

/** A view's size; undefined until it is measured. */
export function useSize() {
  const [size, setSize] = useState<Size>();
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    const { width, height } = nativeEvent.layout;
    // Browsers report this for a view below another screen.
    if (width === 0 && height === 0) return;
    setSize((last) => (last?.width === width && last.height === height ? last : { width, height }));
  };
  return [size, measure] as const;
}
