import { type RefObject, useEffect, useRef } from 'react';
import { useHasSlidIn } from '@/navigation/useHasSlidIn';
import type { InputHandle } from './CustomTextInput';

/** Focuses an input after its screen's transition, if that is still wanted then. */
export function useFocusAfterSlide(input: RefObject<InputHandle | null>, isWanted: boolean) {
  const hasSlidIn = useHasSlidIn();
  const isDecided = useRef(false);
  useEffect(() => {
    if (!hasSlidIn || isDecided.current) return;
    isDecided.current = true;
    // Whoever has already tapped on it has the keyboard.
    if (isWanted && !input.current?.isFocused()) input.current?.focus();
  }, [input, isWanted, hasSlidIn]);
}
