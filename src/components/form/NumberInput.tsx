import { useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { CustomTextInput, type CustomTextInputProps } from '../basic/CustomTextInput';
import type { FontWeight } from '../basic/fonts';
import { digitsOf, grouped, type NumberLimits } from './numberText';

type NumberInputProps = NumberLimits & {
  /** Digits alone, empty for none. */
  value: string;
  onChange: (digits: string) => void;
  onFocus?: () => void;
  onBlur?: () => void;
  style?: StyleProp<TextStyle>;
  fontWeight?: FontWeight;
  /** A mark beside the field empties it while it is typed in. */
  canClear?: boolean;
  /** Further properties of the input. */
  props?: Omit<NonNullable<CustomTextInputProps['props']>, 'value' | 'onChangeText'>;
};

/** A whole number: plain while it is typed, with separators once the field is left. */
export function NumberInput({
  value,
  onChange,
  onFocus,
  onBlur,
  maxDigits,
  max,
  style,
  fontWeight,
  canClear = false,
  props,
}: NumberInputProps) {
  const [isFocused, setIsFocused] = useState(false);
  return (
    <CustomTextInput
      style={style}
      fontWeight={fontWeight}
      hasBtnClear={canClear && isFocused}
      props={{
        keyboardType: 'number-pad',
        ...props,
        // The digits are counted, not the letters of what is pasted.
        maxLength: undefined,
        value: isFocused ? value : grouped(value),
        onChangeText: (text) => onChange(digitsOf(text, { maxDigits, max })),
        onFocus: () => {
          setIsFocused(true);
          onFocus?.();
        },
        onBlur: () => {
          setIsFocused(false);
          onBlur?.();
        },
      }}
    />
  );
}
