import { useState } from 'react';
import { Animated, type LayoutChangeEvent } from 'react-native';
import { useEvent } from '@/foundation/useEvent';

/**
 * The animated positions of the filter rows while they are hidden, and `onLayout` handlers that
 * measure them without a re-render.
 */
export function useCollapsingRows(away: Animated.Value, onHeightChange?: (height: number) => void) {
  const reportHeight = useEvent((height: number) => onHeightChange?.(height));
  const [rows] = useState(() => {
    const heights = { brands: 0, products: 0, chips: 0 };
    const productsUp = new Animated.Value(0);
    const chipsUp = new Animated.Value(0);
    const keep =
      (row: keyof typeof heights) =>
      ({ nativeEvent }: LayoutChangeEvent) => {
        heights[row] = nativeEvent.layout.height;
        productsUp.setValue(-heights.brands);
        chipsUp.setValue(-heights.brands - heights.chips);
        reportHeight(heights.products + heights.chips);
      };
    const move = (up: Animated.Value) => ({
      transform: [{ translateY: Animated.multiply(away, up) }],
    });
    return {
      keepHeight: { brands: keep('brands'), products: keep('products'), chips: keep('chips') },
      productsMove: move(productsUp),
      chipsMove: move(chipsUp),
    };
  });
  return rows;
}
