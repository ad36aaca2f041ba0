import { useRef, useState } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import type { ToastKey } from '@/components/toast/toasts';
import type { MarkedField } from './productForm';

type Field = MarkedField | 'fee' | 'videoLink';

/** What a refusal is about. */
const refused: Partial<Record<ToastKey, Field>> = {
  titleCanNotUseEmoji: 'title',
  lowPriceCannotUseSafePayment: 'price',
  deliveryFeeRequiredInputGuide: 'fee',
  invalidYoutubeUrl: 'videoLink',
};

/** Where the fields stand, to lead to the first one that keeps the form from being sent. */
export function useFieldPlaces() {
  const scroller = useRef<ScrollView>(null);
  const [places] = useState(() => new Map<Field, number>());
  return {
    scroller,
    keep:
      (field: Field) =>
      ({ nativeEvent }: LayoutChangeEvent) => {
        places.set(field, nativeEvent.layout.y);
      },
    show: (refusal: ToastKey, missing: readonly MarkedField[]) => {
      const field = refused[refusal];
      const y = Math.min(...(field ? [field] : missing).map((each) => places.get(each) ?? 0));
      scroller.current?.scrollTo({ y, animated: true });
    },
  };
}
