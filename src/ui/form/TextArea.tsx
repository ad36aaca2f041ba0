import { type Ref, useState } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { typeScale } from '../basic/typeScale';
import type { InputHandle } from '../input/CustomTextInput';
import { FormInput, type FormInputProps } from './FormInput';
import { useFieldLabel } from './useFieldLabel';

type TextAreaProps = Omit<FormInputProps, 'props'> & {
  label: string;
  isError?: boolean;
  placeholder: string;
  maxLength: number;
  ref?: Ref<InputHandle>;
};

/** A multi-line input whose frame grows with its text. */
export function TextArea({
  label,
  isError = false,
  placeholder,
  maxLength,
  style,
  onFocus,
  onBlur,
  ref,
  ...input
}: TextAreaProps) {
  const [isFocused, setIsFocused] = useState(false);
  const name = useFieldLabel(label, isError, isFocused && input.value === '');
  return (
    <FormInput
      {...input}
      style={[
        styles.input,
        isFocused && { borderColor: colors.$active },
        isError && { borderColor: colors.$sunrise_red100 },
        style,
      ]}
      onFocus={() => {
        setIsFocused(true);
        onFocus?.();
      }}
      onBlur={(text) => {
        setIsFocused(false);
        onBlur?.(text);
      }}
      props={{
        ref,
        accessibilityLabel: name,
        placeholder,
        maxLength,
        multiline: true,
        textAlignVertical: 'top',
      }}
    />
  );
}

const styles = StyleSheet.create({
  input: {
    ...typeScale.body,
    minHeight: 148,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
});
