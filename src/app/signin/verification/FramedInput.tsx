import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { typeScale } from '@/ui/basic/typeScale';
import { CustomTextInput, type CustomTextInputProps } from '@/ui/input/CustomTextInput';

/** An input whose frame shows the focus and errors. */
export function FramedInput({
  isWrong = false,
  props,
}: {
  isWrong?: boolean;
  props: NonNullable<CustomTextInputProps['props']>;
}) {
  const [isFocused, setIsFocused] = useState(false);
  return (
    <CustomTextInput
      style={[styles.input, isFocused && styles.focused, isWrong && styles.wrong]}
      props={{
        ...props,
        onFocus: () => setIsFocused(true),
        onBlur: () => setIsFocused(false),
      }}
    />
  );
}

const styles = StyleSheet.create({
  input: {
    height: 52,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
    ...typeScale.title,
  },
  focused: { borderColor: colors.$black },
  wrong: { borderColor: colors.$sunrise_red100 },
});
