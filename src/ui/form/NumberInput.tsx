import { useEffect, useState } from 'react';
import { Keyboard, Platform } from 'react-native';
import { FormInput, type FormInputProps } from './FormInput';
import { digitsOf, type NumberLimits, withSeparators } from './numberText';

/** The value contains digits only; empty if there is none. */
type NumberInputProps = NumberLimits &
  Omit<FormInputProps, 'clean' | 'format' | 'hasBtnClear'> & {
    /** A currency sign, shown before the number once the field loses focus. */
    sign?: string;
    /** Shows a clear button while the field has the focus. */
    canClear?: boolean;
  };

/** An input for whole numbers. Separators are shown once the field loses focus. */
export function NumberInput({
  maxDigits,
  max,
  sign = '',
  canClear = false,
  onFocus,
  onBlur,
  props,
  ...input
}: NumberInputProps) {
  const [isFocused, setIsFocused] = useState(false);
  // Android keeps the focus when the back button closes the keyboard.
  useEffect(() => {
    if (Platform.OS !== 'android' || !isFocused) return;
    const closing = Keyboard.addListener('keyboardDidHide', Keyboard.dismiss);
    return () => closing.remove();
  }, [isFocused]);
  return (
    <FormInput
      {...input}
      hasBtnClear={canClear && isFocused}
      clean={(text) => digitsOf(text, { maxDigits, max })}
      format={isFocused ? undefined : (digits) => digits && sign + withSeparators(digits)}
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
        // Typing replaces the old number instead of extending it.
        selectTextOnFocus: true,
        ...props,
        // Limits are applied to the digits, not to pasted text with separators.
        maxLength: undefined,
      }}
    />
  );
}
