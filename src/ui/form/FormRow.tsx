import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { removeLineBreak } from '@/foundation/text';
import { CustomText } from '../basic/CustomText';
import { Icon, type IconName } from '../basic/Icon';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import type { InputHandle } from '../input/CustomTextInput';
import { openKeyboard } from '../input/openKeyboard';
import { FormInput, type FormInputProps } from './FormInput';
import { PickButton } from './PickButton';
import { useFieldLabel } from './useFieldLabel';

type LabelProps = { text: string; isRequired?: boolean; isError?: boolean };

export function FormLabel({ text, isRequired = false, isError = false }: LabelProps) {
  return (
    <CustomText
      fontWeight="medium"
      style={[styles.label, isError && { color: colors.$sunrise_red100 }]}
    >
      {text}
      {isRequired && <CustomText style={{ color: colors.$sunrise_orange_60 }}>*</CustomText>}
    </CustomText>
  );
}

type FormRowProps = {
  icon?: IconName;
  label: string;
  isRequired?: boolean;
  isFocused?: boolean;
  isError?: boolean;
  /** Minimum width of the answer. On phones too narrow for it, the answer moves below the label. */
  leastWidth?: number;
  onPressLabel?: () => void;
  /** Shown after the answer; a tap on it counts as one on the label. */
  unit?: ReactNode;
  children: ReactNode;
};

/** A form row: label and answer side by side. */
export function FormRow({
  icon,
  label,
  isRequired,
  isFocused = false,
  isError = false,
  leastWidth,
  onPressLabel,
  unit,
  children,
}: FormRowProps) {
  const wraps = leastWidth !== undefined;
  const around = {
    feedback: 'none',
    disabled: !onPressLabel,
    accessible: false,
    onPress: onPressLabel,
  } as const;
  return (
    <View
      style={[
        styles.row,
        wraps && styles.wrapping,
        isFocused && { borderBottomColor: colors.$active },
        isError && { borderBottomColor: colors.$sunrise_red100 },
      ]}
    >
      {icon && <Icon name={icon} size={24} />}
      <Pressable {...around} style={wraps && styles.wrappingLabel}>
        <FormLabel text={label} isRequired={isRequired} isError={isError} />
      </Pressable>
      {wraps ? (
        <View style={[styles.answer, { flexBasis: leastWidth }]}>{children}</View>
      ) : (
        children
      )}
      {unit && <Pressable {...around}>{unit}</Pressable>}
    </View>
  );
}

type TextRowProps = Pick<FormInputProps, 'value' | 'onChange' | 'onType' | 'onFocus' | 'onBlur'> & {
  label: string;
  isRequired?: boolean;
  isError?: boolean;
  maxLength: number;
};

/** A row with a text input. Long texts wrap, but line breaks are removed. */
export function TextRow({
  value,
  onChange,
  onType,
  onFocus,
  onBlur,
  maxLength,
  ...row
}: TextRowProps) {
  const input = useRef<InputHandle>(null);
  const [isFocused, setIsFocused] = useState(false);
  const name = useFieldLabel(row.label, row.isError, isFocused && value === '');
  return (
    <FormRow {...row} isFocused={isFocused} onPressLabel={() => openKeyboard(input.current)}>
      <FormInput
        fontWeight="bold"
        style={styles.input}
        value={value}
        clean={removeLineBreak}
        onChange={onChange}
        onType={onType}
        onFocus={() => {
          setIsFocused(true);
          onFocus?.();
        }}
        onBlur={(text) => {
          setIsFocused(false);
          onBlur?.(text);
        }}
        props={{
          ref: input,
          accessibilityLabel: name,
          maxLength,
          multiline: true,
          submitBehavior: 'blurAndSubmit',
        }}
      />
    </FormRow>
  );
}

type PickRowProps = {
  icon?: IconName;
  label: string;
  isRequired?: boolean;
  isError?: boolean;
  /** The chosen value; empty if none. */
  value: string;
  placeholder?: string;
  onPress: () => void;
};

/** A row whose value is chosen on another screen or in a sheet. */
export function PickRow({ value, placeholder = '', onPress, ...row }: PickRowProps) {
  const name = `${row.label} ${value || placeholder}`;
  return (
    <PickButton
      accessibilityLabel={row.isError ? labels.missing(name.trim()) : name}
      feedback="highlight"
      onPress={onPress}
    >
      <FormRow {...row}>
        <CustomText
          fontWeight={value ? 'bold' : 'regular'}
          style={[styles.value, !value && { color: colors.$gray40 }]}
        >
          {value || placeholder}
        </CustomText>
        <Icon name="chevronRight" size={20} color={colors.$gray60} />
      </FormRow>
    </PickButton>
  );
}

/** The separator line of form rows. */
export const formLine: ViewStyle = {
  minHeight: 56,
  flexDirection: 'row',
  alignItems: 'center',
  gap: 12,
  marginHorizontal: 20,
  borderBottomWidth: 1,
  borderBottomColor: colors.$gray20,
};

const styles = StyleSheet.create({
  row: formLine,
  wrapping: { flexWrap: 'wrap', alignContent: 'center', rowGap: 0 },
  wrappingLabel: { paddingVertical: 10 },
  answer: { flexGrow: 1, minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { ...typeScale.row, flexShrink: 0 },
  input: { ...typeScale.row, flex: 1, paddingVertical: 17, textAlign: 'right' },
  value: { ...typeScale.row, flex: 1, paddingVertical: 17, textAlign: 'right' },
});
