import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_PRODUCT_SALE_STOCK } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { CustomText } from '@/ui/basic/CustomText';
import { labels } from '@/ui/basic/labels';
import { typeScale } from '@/ui/basic/typeScale';
import { digitsOf } from '@/ui/form/numberText';
import { StepButton } from '@/ui/form/StepButton';
import { CustomTextInput } from '@/ui/input/CustomTextInput';
import { useOverwriteAfterStep } from '@/ui/input/useOverwrite';

type QuantityFieldProps = {
  quantity: string;
  available: number;
  isOverStock: boolean;
  onChange: (quantity: string) => void;
};

const within = (count: number) => String(Math.min(MAX_PRODUCT_SALE_STOCK, Math.max(1, count)));

/** The quantity of a product without options. */
export function QuantityField({ quantity, available, isOverStock, onChange }: QuantityFieldProps) {
  const [isFocused, setIsFocused] = useState(false);
  const overwrite = useOverwriteAfterStep(quantity);
  const step = (by: number) => overwrite.step(() => onChange(within(Number(quantity) + by)));
  return (
    <View style={styles.field}>
      <View style={[styles.stepper, isOverStock && { borderColor: colors.$sunrise_red100 }]}>
        <StepButton
          name="minus"
          size={24}
          label={labels.decrease}
          style={styles.step}
          onPress={step(-1)}
        />
        <CustomTextInput
          fontWeight="bold"
          style={[styles.input, isFocused && !isOverStock && { borderColor: colors.$active }]}
          props={{
            accessibilityLabel: labels.count,
            keyboardType: 'number-pad',
            selectTextOnFocus: true,
            value: quantity,
            onChangeText: (text) =>
              onChange(digitsOf(overwrite.textOf(text), { max: MAX_PRODUCT_SALE_STOCK })),
            onFocus: () => setIsFocused(true),
            onBlur: () => {
              setIsFocused(false);
              const corrected = within(Number(quantity));
              // Any change would cancel the next step, which may already be loading.
              if (corrected !== quantity) onChange(corrected);
            },
          }}
        />
        <StepButton
          name="plus"
          size={24}
          label={labels.increase}
          style={styles.step}
          onPress={step(1)}
        />
      </View>
      {isOverStock && (
        <CustomText style={styles.warning}>
          {fillText(strings.quantity_available_for_purchase, available)}
        </CustomText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  stepper: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  step: { marginHorizontal: 14 },
  input: {
    ...typeScale.row,
    flex: 1,
    minWidth: 0,
    height: 50,
    textAlign: 'center',
    borderWidth: 1,
    borderTopColor: colors.$white_a50,
    borderBottomColor: colors.$white_a50,
    borderColor: colors.$gray30,
  },
  warning: { ...typeScale.detail, color: colors.$sunrise_red100 },
});
