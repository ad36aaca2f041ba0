import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import { Platform } from 'react-native';
import { insertedText, removeNonNumeric } from '@/foundation/format/number';
import { announce } from '@/platform/announce';
import type { InputHandle } from './CustomTextInput';

/**
 * For numbers with a fixed number of digits, such as codes: typing into a complete number replaces
 * it. Digits that follow in the same input go to `onNext`, since a busy phone moves the focus late.
 */
export function useOverwriteWhenComplete(
  length: number,
  input?: RefObject<InputHandle | null>,
  onNext?: (digits: string) => void,
) {
  const last = useRef({ number: '', isReplaced: true });
  const cursor = useRef<number>(undefined);
  // Android would leave it before the digit that has replaced the number.
  useLayoutEffect(() => {
    const { current: place } = cursor;
    cursor.current = undefined;
    if (Platform.OS === 'android' && place !== undefined)
      input?.current?.setSelection(place, place);
  });
  return {
    /** Marks the number that the next typed digit replaces. */
    replace: (number: string): void => {
      if (number.length === length) last.current = { number, isReplaced: false };
    },
    digitsOf: (text: string): string => {
      const digits = removeNonNumeric(text);
      const { number, isReplaced } = last.current;
      // A phone may report quick keys together with the old digits, even after the new number.
      const hasOld = !isReplaced || digits.length > 2 * length;
      const typed = hasOld ? insertedText(number, digits) : digits;
      if (typed !== digits) cursor.current = Math.min(typed.length, length);
      if (typed.length >= length) last.current.isReplaced = true;
      if (typed.length > length) onNext?.(typed.slice(length));
      return typed.slice(0, length);
    },
  };
}

/**
 * For a number between − and + buttons: typing after a step replaces the number, as after a tap on
 * it.
 */
export function useOverwriteAfterStep(shown: string) {
  const isStepped = useRef(false);
  useEffect(() => {
    if (isStepped.current) announce(shown);
  }, [shown]);
  return {
    step: (run: () => void) => () => {
      isStepped.current = true;
      run();
    },
    textOf: (text: string): string => {
      const isNew = isStepped.current;
      isStepped.current = false;
      return isNew ? insertedText(shown, text) : text;
    },
  };
}
