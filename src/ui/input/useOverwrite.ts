import { useEffect, useRef } from 'react';
import { insertedText, removeNonNumeric } from '@/foundation/format/number';
import { announce } from '@/platform/announce';

/**
 * For numbers with a fixed number of digits, such as codes: typing into a complete number replaces
 * it.
 */
export function useOverwriteWhenComplete(length: number) {
  // Kept until the next number is complete, since a phone may report quick keys together with the
  // old digits.
  const last = useRef('');
  return {
    /** Marks the number that the next typed digit replaces. */
    replace: (number: string): void => {
      if (number.length === length) last.current = number;
    },
    digitsOf: (text: string): string => {
      const digits = insertedText(last.current, removeNonNumeric(text)).slice(0, length);
      if (digits.length === length) last.current = '';
      return digits;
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
