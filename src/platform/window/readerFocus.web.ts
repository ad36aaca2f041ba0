import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Screen readers follow the keyboard's focus. */
export function continueReadingAt({ current }: RefObject<View | null>): () => void {
  const element = current as unknown as HTMLElement | null;
  // Shown only to those who already see where the focus is.
  const focusVisible = document.activeElement?.matches(':focus-visible') ?? false;
  element?.focus({ preventScroll: true, focusVisible });
  return () => undefined;
}
