import { type RefObject, useEffect, useRef } from 'react';
import { useHasSlidIn } from '@/navigation/useHasSlidIn';
import type { InputHandle } from './CustomTextInput';
import { openKeyboard } from './openKeyboard';

/** Focuses an input once, after its screen's transition. */
export function useFocusAfterSlide(input: RefObject<InputHandle | null>, isWanted: boolean) {
  const hasSlidIn = useHasSlidIn();
  const hasFocused = useRef(false);
  useEffect(() => {
    if (!hasSlidIn || !isWanted || hasFocused.current) return;
    hasFocused.current = true;
    openKeyboard(input.current);
  }, [input, isWanted, hasSlidIn]);
}
