import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_PRODUCT_ADDITIONAL_INFO } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import type { ProductUnit } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { FormInput } from '@/ui/form/FormInput';
import { SheetScroll } from '@/ui/sheet/SheetScroll';
import {
  chosenOf,
  entryOf,
  isTypedUnit,
  type ProductOptions,
  withToggled,
  withTyped,
} from './productOptions';
import { cleanTyped, formatTyped, keyboardOf } from './typedValue';

type UnitPageProps = {
  unit: ProductUnit;
  options: ProductOptions;
  onChange: (change: (options: ProductOptions) => ProductOptions) => void;
};

/** The value of a unit, typed or chosen. */
export function UnitPage({ unit, options, onChange }: UnitPageProps) {
  const entry = entryOf(options, unit.id);
  const chosen = chosenOf(options, unit.id);
  const type = (value: string, optionId?: number) =>
    onChange((newest) => withTyped(newest, unit, value, optionId));
  const choices = unit.options ?? [];
  return (
    <SheetScroll contentContainerStyle={styles.page}>
      <CustomText fontWeight="bold" style={typeScale.section}>
        {`${unit.title ?? ''} ${isTypedUnit(unit) ? strings.input : strings.select}`}
      </CustomText>
      {isTypedUnit(unit) && choices.length === 0 && (
        <ValueField unit={unit} value={entry?.value ?? ''} onChange={type} />
      )}
      {isTypedUnit(unit) &&
        choices.map(({ id, title }) => (
          <ValueField
            key={id}
            unit={unit}
            title={title}
            value={chosen.find((choice) => choice.id === id)?.value ?? ''}
            onChange={(value) => type(value, id)}
          />
        ))}
      {!isTypedUnit(unit) && (
        <View style={styles.choices}>
          {choices.map(({ id, title }) => {
            const isOn = chosen.some((choice) => choice.id === id);
            return (
              <View key={id} style={styles.third}>
                <Pressable
                  accessibilityRole="checkbox"
                  aria-checked={isOn}
                  style={[styles.choice, isOn && { borderColor: colors.$sunrise_orange_60 }]}
                  onPress={() => onChange((newest) => withToggled(newest, unit, id))}
                >
                  <CustomText
                    fontWeight="medium"
                    style={[styles.choiceText, isOn && { color: colors.$sunrise_orange_60 }]}
                  >
                    {title}
                  </CustomText>
                </Pressable>
              </View>
            );
          })}
        </View>
      )}
    </SheetScroll>
  );
}

type ValueFieldProps = {
  unit: ProductUnit;
  title?: string;
  value: string;
  onChange: (value: string) => void;
};

function ValueField({ unit, title, value, onChange }: ValueFieldProps) {
  return (
    <View style={styles.field}>
      {title && <CustomText style={typeScale.row}>{title}</CustomText>}
      <FormInput
        style={styles.input}
        value={value}
        clean={(text) => cleanTyped(text, unit)}
        onChange={onChange}
        onBlur={(text) => {
          const left = formatTyped(text, unit);
          if (left !== text) onChange(left);
        }}
        props={{
          accessibilityLabel: title ?? unit.title,
          keyboardType: keyboardOf(unit),
          selectTextOnFocus: keyboardOf(unit) !== 'default',
          maxLength: MAX_LENGTH_INPUT_PRODUCT_ADDITIONAL_INFO,
        }}
      />
      {unit.symbol && (
        <CustomText
          fontWeight="bold"
          style={[typeScale.row, !value && { color: colors.$txt_secondary }]}
        >
          {unit.symbol}
        </CustomText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, padding: 20 },
  field: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  input: { ...typeScale.row, flex: 1, minHeight: 50, textAlign: 'right' },
  choices: { flexDirection: 'row', flexWrap: 'wrap', margin: -4 },
  third: { width: '33.33%', padding: 4 },
  choice: {
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
  },
  choiceText: { ...typeScale.card, textAlign: 'center' },
});
