import { useState } from 'react';
import { FormInput, type FormInputProps } from './FormInput';
import { digitsOf, grouped, type NumberLimits } from './numberText';

/** Its value is digits alone, empty for none. */
type NumberInputProps = NumberLimits &
  Omit<FormInputProps, 'clean' | 'format' | 'hasBtnClear'> & {
    /** A mark beside the field empties it while it is typed in. */
    canClear?: boolean;
  };

/** A whole number: plain while it is typed, with separators once the field is left. */
export function NumberInput({
  maxDigits,
  max,
  canClear = false,
  onFocus,
  onBlur,
  props,
  ...input
}: NumberInputProps) {
  const [isFocused, setIsFocused] = useState(false);
  return (
    <FormInput
      {...input}
      hasBtnClear={canClear && isFocused}
      clean={(text) => digitsOf(text, { maxDigits, max })}
      format={isFocused ? undefined : grouped}
      onFocus={() => {
        setIsFocused(true);
        onFocus?.();
      }}
      onBlur={(digits) => {
        setIsFocused(false);
        onBlur?.(digits);
      }}
      props={{
        keyboardType: 'number-pad',
        // Another number is typed, not more digits for the one that is there.
        selectTextOnFocus: true,
        ...props,
        // The digits are counted, not the letters of what is pasted.
        maxLength: undefined,
      }}
    />
  );
}
