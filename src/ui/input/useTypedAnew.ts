import { useEffect, useRef } from 'react';
import { removeNonNumeric, typedInto } from '@/foundation/format/number';
import { announce } from '@/platform/announce';

/** For a number of so many digits, which leaves no room for another one: that takes its place. */
export function useTypedAnew(length: number) {
  // It stays until the next one is whole: of fast keys, a phone may tell the last with it once more.
  const last = useRef('');
  return {
    /** The number that is to go as soon as somebody types. */
    replace: (number: string): void => {
      if (number.length === length) last.current = number;
    },
    digitsOf: (text: string): string => {
      const digits = typedInto(last.current, removeNonNumeric(text)).slice(0, length);
      if (digits.length === length) last.current = '';
      return digits;
    },
  };
}

/** For a number between − and +: what is typed after them takes its place, as after a tap on it. */
export function useSteppedAnew(shown: string) {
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
      return isNew ? typedInto(shown, text) : text;
    },
  };
}
