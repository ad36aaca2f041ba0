import { useRef } from 'react';
import { removeNonNumeric, typedInto } from '@/foundation/format/number';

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
