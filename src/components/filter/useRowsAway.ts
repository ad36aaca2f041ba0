import { useState } from 'react';
import { Animated, type LayoutChangeEvent } from 'react-native';
import { useEvent } from '@/foundation/useEvent';

/**
 * How far each filter row is moved away, and the height that the list leaves free. Measuring the
 * rows redraws nothing.
 */
export function useRowsAway(away: Animated.Value, tellList?: (height: number) => void) {
  const tell = useEvent((height: number) => tellList?.(height));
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
        tell(heights.products + heights.chips);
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
