import { useRef, useState } from 'react';
import type { View } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import type { FormHandle } from './useFormHandle';

/**
 * Marks missing fields once the form was refused, each until it is filled or touched, and scrolls
 * to the first of them.
 */
export function useFields<Field extends string, Missing extends Field = Field>(
  missing: readonly Missing[],
) {
  const frame = useRef<FormHandle>(null);
  const [views] = useState(() => new Map<Field, View>());
  const [marked, setMarked] = useState<readonly Missing[]>([]);
  // A field that is emptied again is only marked after the next refusal.
  const stillMissing = marked.filter((field) => missing.includes(field));
  if (stillMissing.length < marked.length) setMarked(stillMissing);
  const show = (field?: Field) => {
    const view = field && views.get(field);
    if (view) frame.current?.show(view);
  };
  return {
    frame,
    /** A ref for the view around a field. */
    refOf: (field: Field) => (view: View | null) => {
      if (view) views.set(field, view);
    },
    show,
    showMissing: () => {
      setMarked(missing);
      show(missing[0]);
    },
    isMarked: (field: Missing) => stillMissing.includes(field),
    unmark: useEvent((field: Missing) => setMarked((last) => last.filter((one) => one !== field))),
  };
}
