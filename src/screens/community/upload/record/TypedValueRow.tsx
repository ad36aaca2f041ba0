import { useRef, useState } from 'react';
import { StyleSheet, type TextInputProps } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import type { IconName } from '@/ui/basic/Icon';
import { typeScale } from '@/ui/basic/typeScale';
import { FormInput, type FormInputProps } from '@/ui/form/FormInput';
import { FormRow } from '@/ui/form/FormRow';
import type { InputHandle } from '@/ui/input/CustomTextInput';
import { openKeyboard } from '@/ui/input/openKeyboard';

type RowProps = {
  icon: IconName;
  label: string;
  unit: string;
  /** Empty if there is none. */
  value: string;
  placeholder: string;
};

type TypedValueRowProps = RowProps &
  Pick<TextInputProps, 'keyboardType'> &
  Pick<FormInputProps, 'clean' | 'onChange' | 'onBlur'>;

/** A typed value of the record. */
export function TypedValueRow({
  icon,
  label,
  unit,
  value,
  clean,
  onChange,
  onBlur,
  ...props
}: TypedValueRowProps) {
  const input = useRef<InputHandle>(null);
  const [isFocused, setIsFocused] = useState(false);
  return (
    <FormRow
      icon={icon}
      label={label}
      isFocused={isFocused}
      onPressLabel={() => openKeyboard(input.current)}
      unit={
        <CustomText style={[styles.unit, Number(value) === 0 && styles.pale]}>{unit}</CustomText>
      }
    >
      <FormInput
        fontWeight={value ? 'bold' : 'regular'}
        style={styles.input}
        value={value}
        clean={clean}
        onChange={onChange}
        onFocus={() => setIsFocused(true)}
        onBlur={(text) => {
          setIsFocused(false);
          onBlur?.(text);
        }}
        props={{
          ...props,
          ref: input,
          accessibilityLabel: label,
          selectTextOnFocus: true,
          // The limit counts what is left of a pasted text.
          maxLength: undefined,
        }}
      />
    </FormRow>
  );
}

/** A value derived from the others. */
export function ReadRow({ icon, label, unit, value, placeholder }: RowProps) {
  return (
    <FormRow icon={icon} label={label}>
      <CustomText
        fontWeight={value ? 'bold' : 'regular'}
        style={[styles.value, !value && styles.pale]}
      >
        {value || placeholder}
      </CustomText>
      <CustomText style={[styles.unit, !value && styles.pale]}>{unit}</CustomText>
    </FormRow>
  );
}

const styles = StyleSheet.create({
  input: { ...typeScale.row, flex: 1, paddingVertical: 17, textAlign: 'right' },
  value: { ...typeScale.row, flex: 1, textAlign: 'right' },
  unit: typeScale.row,
  pale: { color: colors.$txt_disabled },
});
