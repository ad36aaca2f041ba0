/*
 * Lays out a labelled row around a number input whose text belongs to the parent: digits come in
 * through `value` and go back through `onChange`. The row itself holds only whether the input has
 * focus, which it passes to `FormRow` and uses for the accessible name. Pressing the label opens
 * the keyboard through the ref to the input, except when the row is disabled.
 */
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { FormRow } from '@/ui/form/FormRow';
import { NumberInput } from '@/ui/form/NumberInput';
import { useFieldLabel } from '@/ui/form/useFieldLabel';
import type { InputHandle } from '@/ui/input/CustomTextInput';
import { openKeyboard } from '@/ui/input/openKeyboard';

type AmountRowProps = {
  label: string;
  isRequired?: boolean;
  isError?: boolean;
  value: string;
  /** A currency sign, shown before the number. */
  sign?: string;
  /** Shown after the number. */
  unit?: string;
  max: number;
  maxDigits?: number;
  isDisabled?: boolean;
  onChange: (digits: string) => void;
  onFocus?: () => void;
  /**
   * Gets the digits from the input itself, so a caller can use the amount at that moment without
   * reading its own state.
   */
  onBlur?: (digits: string) => void;
};

/** A row with a number: an amount of money or a quantity. */
export function AmountRow({
  label,
  isRequired,
  isError,
  value,
  sign,
  unit,
  max,
  maxDigits,
  isDisabled = false,
  onChange,
  onFocus,
  onBlur,
}: AmountRowProps) {
  const input = useRef<InputHandle>(null);
  const [isFocused, setIsFocused] = useState(false);
  // The last argument is true only while the input is focused and empty. A caller that passes '0'
  // for an empty amount, as the stock row does, thus never triggers it.
  const name = useFieldLabel(label, isError, isFocused && value === '');
  return (
    <FormRow
      label={label}
      isRequired={isRequired}
      isError={isError}
      isFocused={isFocused}
      onPressLabel={isDisabled ? undefined : () => openKeyboard(input.current)}
      unit={
        unit && (
          <CustomText fontWeight="medium" style={typeScale.row}>
            {unit}
          </CustomText>
        )
      }
    >
      <NumberInput
        value={value}
        sign={sign}
        max={max}
        maxDigits={maxDigits}
        fontWeight="bold"
        style={[styles.input, isDisabled && { color: colors.$txt_disabled }]}
        props={{ ref: input, placeholder: sign, accessibilityLabel: name, editable: !isDisabled }}
        onChange={onChange}
        onFocus={() => {
          // The row occupies the input's focus events for its own state, so it has to pass them
          // on, or the parent would not hear of them.
          setIsFocused(true);
          onFocus?.();
        }}
        onBlur={(digits) => {
          setIsFocused(false);
          onBlur?.(digits);
        }}
      />
    </FormRow>
  );
}

const styles = StyleSheet.create({
  input: { ...typeScale.row, flex: 1, paddingVertical: 17, textAlign: 'right' },
});
