import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { typeScale } from '@/ui/basic/typeScale';
import { StepButton } from '@/ui/form/StepButton';
import { CustomTextInput } from '@/ui/input/CustomTextInput';
import { useOverwriteAfterStep } from '@/ui/input/useOverwrite';

type ProductOptionFieldProps = {
  /** The kind of option, such as "size". */
  optionLabel: string;
  /** The chosen value. */
  optionValue: string;
  optionCount: string;
  onFocus?: () => void;
  onBlur?: () => void;
  /** Called with the text as typed; the caller enforces the limits. */
  onChangeText: (text: string) => void;
  onPressBtnMinus: () => void;
  onPressBtnPlus: () => void;
  onPressBtnRemove: () => void;
  isError?: boolean;
};

/** A chosen option of a product, with its quantity. */
export function ProductOptionField({
  optionLabel,
  optionValue,
  optionCount,
  onFocus,
  onBlur,
  onChangeText,
  onPressBtnMinus,
  onPressBtnPlus,
  onPressBtnRemove,
  isError = false,
}: ProductOptionFieldProps) {
  const [isFocused, setIsFocused] = useState(false);
  const overwrite = useOverwriteAfterStep(optionCount);
  const isNone = Number(optionCount.replaceAll(',', '')) <= 0;
  return (
    <View style={styles.row}>
      <CustomText fontWeight="medium" style={styles.label}>
        <CustomText style={{ color: colors.$gray70 }}>{`${optionLabel}/`}</CustomText>
        {optionValue}
      </CustomText>
      <View style={styles.controls}>
        <View style={[styles.counter, isError && { borderColor: colors.$sunrise_red100 }]}>
          <StepButton
            name="minus"
            size={20}
            label={`${optionValue} ${labels.decrease}`}
            style={styles.step}
            onPress={overwrite.step(onPressBtnMinus)}
          />
          <CustomTextInput
            fontWeight="bold"
            style={[
              styles.count,
              isFocused && { borderColor: colors.$active },
              isNone && { color: colors.$txt_disabled },
            ]}
            props={{
              accessibilityLabel: `${optionValue} ${labels.count}`,
              keyboardType: 'number-pad',
              selectTextOnFocus: true,
              value: optionCount,
              onChangeText: (text) => onChangeText(overwrite.textOf(text)),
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
          <StepButton
            name="plus"
            size={20}
            label={`${optionValue} ${labels.increase}`}
            style={styles.step}
            onPress={overwrite.step(onPressBtnPlus)}
          />
        </View>
        <IconButton
          name="clear"
          size={20}
          color={colors.$gray40}
          label={`${optionValue} ${labels.delete}`}
          onPress={onPressBtnRemove}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    // A long name gets a line of its own.
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    padding: 12,
    borderRadius: 8,
    backgroundColor: colors.$gray05,
  },
  label: { ...typeScale.body, flexGrow: 1, flexShrink: 1 },
  controls: { flexDirection: 'row', alignItems: 'center', gap: 8, marginLeft: 'auto' },
  counter: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderColor: colors.$gray30,
    backgroundColor: colors.$white,
  },
  step: { marginHorizontal: 9 },
  count: {
    ...typeScale.body,
    width: 56,
    height: 38,
    textAlign: 'center',
    borderWidth: 1,
    borderTopWidth: 0,
    borderBottomWidth: 0,
    borderColor: colors.$gray30,
  },
});
