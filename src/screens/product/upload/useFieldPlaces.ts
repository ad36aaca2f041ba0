import { useRef, useState } from 'react';
import type { View } from 'react-native';
import type { FormHandle } from '@/ui/form/FormFrame';
import type { ToastKey } from '@/ui/toast/toasts';
import type { MarkedField } from './productForm';

type Field = MarkedField | 'fee' | 'videoLink';

/** What a refusal is about. */
const refused: Partial<Record<ToastKey, Field>> = {
  titleCanNotUseEmoji: 'title',
  lowPriceCannotUseSafePayment: 'price',
  deliveryFeeRequiredInputGuide: 'fee',
  invalidYoutubeUrl: 'videoLink',
};

/** The fields of the form, to lead to the first one that keeps it from being sent. */
export function useFieldPlaces() {
  const frame = useRef<FormHandle>(null);
  const [views] = useState(() => new Map<Field, View>());
  return {
    frame,
    keep: (field: Field) => (view: View | null) => {
      if (view) views.set(field, view);
    },
    show: (refusal: ToastKey, [firstMissing]: readonly MarkedField[]) => {
      const field = refused[refusal] ?? firstMissing;
      const view = field && views.get(field);
      if (view) frame.current?.show(view);
    },
  };
}
