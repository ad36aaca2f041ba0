import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { typeScale } from '../basic/typeScale';
import { CustomTextInput, type CustomTextInputProps } from '../input/CustomTextInput';
import { PickButton } from './PickButton';

type LinedInputProps = {
  /** Also serves as the label while the field is empty. */
  placeholder: string;
  value: string;
  onChange: (text: string) => void;
  props?: CustomTextInputProps['props'];
  /** A button at the end of the line. */
  after?: ReactNode;
};

/** An underlined text input, whose line darkens while it has the focus. */
export function LinedInput({ placeholder, value, onChange, props, after }: LinedInputProps) {
  const [isFocused, setIsFocused] = useState(false);
  return (
    <View style={[styles.line, isFocused && styles.focused]}>
      <CustomTextInput
        style={styles.input}
        props={{
          maxLength: undefined,
          ...props,
          placeholder,
          accessibilityLabel: placeholder,
          value,
          onChangeText: onChange,
          onFocus: () => setIsFocused(true),
          onBlur: () => setIsFocused(false),
        }}
      />
      {after}
    </View>
  );
}

type LinedPickProps = {
  placeholder: string;
  /** The label is already shown above. */
  isLabelled?: boolean;
  /** The chosen value; empty if none. */
  value: string;
  before?: ReactNode;
  after?: ReactNode;
  onPress: () => void;
};

/** An underlined field whose value is chosen elsewhere. */
export function LinedPick({
  placeholder,
  isLabelled = false,
  value,
  before,
  after,
  onPress,
}: LinedPickProps) {
  return (
    <PickButton
      accessibilityLabel={value ? `${placeholder} ${value}` : placeholder}
      feedback="highlight"
      style={styles.line}
      onPress={onPress}
    >
      {before}
      <CustomText style={[styles.value, !value && { color: colors.$txt_disabled }]}>
        {value || (isLabelled ? '' : placeholder)}
      </CustomText>
      {after}
    </PickButton>
  );
}

const styles = StyleSheet.create({
  line: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray20,
  },
  focused: { borderBottomColor: colors.$black },
  input: { ...typeScale.row, flex: 1, paddingVertical: 16 },
  value: { ...typeScale.row, flex: 1, paddingVertical: 16 },
});
