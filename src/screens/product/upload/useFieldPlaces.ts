import { useRef, useState } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import type { MarkedField } from './productForm';

/** Where the fields stand that must not be empty, to lead to the first of them that is. */
export function useFieldPlaces() {
  const scroller = useRef<ScrollView>(null);
  const [places] = useState(() => new Map<MarkedField, number>());
  return {
    scroller,
    keep:
      (field: MarkedField) =>
      ({ nativeEvent }: LayoutChangeEvent) => {
        places.set(field, nativeEvent.layout.y);
      },
    show: (missing: readonly MarkedField[]) => {
      const y = Math.min(...missing.map((field) => places.get(field) ?? 0));
      scroller.current?.scrollTo({ y, animated: true });
    },
  };
}
