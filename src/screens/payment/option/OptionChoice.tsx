import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ProductOptionField } from '@/components/product/ProductOptionField';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import type { ProductData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { ScrollView } from '@/ui/basic/ScrollView';
import { typeScale } from '@/ui/basic/typeScale';
import { digitsOf } from '@/ui/form/numberText';
import {
  type ChosenOption,
  exceedsStock,
  optionKey,
  optionTitles,
  stockedOptions,
  stockOf,
} from './purchaseChoice';

type Options = readonly ChosenOption[];
type OptionChoiceProps = {
  product?: Partial<ProductData>;
  chosen: Options;
  onChange: (change: (options: Options) => Options) => void;
  /** Called when the requested quantity exceeds the stock. */
  onOutOfStock: () => void;
};

/** Selects options and their quantities. */
export function OptionChoice({ product, chosen, onChange, onOutOfStock }: OptionChoiceProps) {
  const { height } = useWindowDimensions();
  const stocked = stockedOptions(product);
  const isSoldOut = stocked.length === 0;
  const [isListOpen, setIsOpen] = useState(false);
  const isOpen = isListOpen && !isSoldOut;
  const maxHeight = Math.ceil(height * 0.38);

  const choose = (option: ChosenOption['option']) => {
    setIsOpen(false);
    onChange((options) =>
      options.some((each) => optionKey(each.option) === optionKey(option))
        ? options
        : [...options, { option, quantity: '1', isError: false }],
    );
  };
  return (
    <View style={[styles.choice, isOpen && { minHeight: HEIGHT + maxHeight }]}>
      {isSoldOut ? (
        <CustomText style={styles.soldOut}>{strings.out_of_stock_message}</CustomText>
      ) : (
        <Pressable
          accessibilityRole="button"
          aria-expanded={isOpen}
          style={styles.selector}
          onPress={() => setIsOpen(!isOpen)}
        >
          <CustomText style={typeScale.row}>{stocked[0]?.unit?.title}</CustomText>
          <Icon name={isOpen ? 'chevronUp' : 'chevronDown'} color={colors.$gray60} />
        </Pressable>
      )}
      {isOpen && (
        <ScrollView style={[styles.list, { maxHeight }]} nestedScrollEnabled>
          {stocked
            .filter(({ unit }) => unit?.options?.length)
            .map((option) => {
              const { unit, value } = optionTitles(option);
              return (
                <Pressable
                  key={optionKey(option)}
                  accessibilityRole="button"
                  feedback="highlight"
                  style={styles.row}
                  onPress={() => choose(option)}
                >
                  <CustomText fontWeight="bold" style={typeScale.row}>
                    <CustomText style={styles.unit}>{`${unit}/`}</CustomText>
                    {value}
                  </CustomText>
                </Pressable>
              );
            })}
        </ScrollView>
      )}
      {chosen.map((each) => (
        <ChosenRow
          key={optionKey(each.option)}
          chosen={each}
          product={product}
          onChange={onChange}
          onOutOfStock={onOutOfStock}
        />
      ))}
    </View>
  );
}

type ChosenRowProps = Omit<OptionChoiceProps, 'chosen'> & { chosen: ChosenOption };

function ChosenRow({ product, chosen, onChange, onOutOfStock }: ChosenRowProps) {
  const stock = stockOf(product, chosen.option);
  const { option, quantity } = chosen;
  const { unit, value } = optionTitles(option);
  const isThis = (each: ChosenOption) => optionKey(each.option) === optionKey(option);
  const set = (changed: Partial<ChosenOption>) =>
    onChange((options) => options.map((each) => (isThis(each) ? { ...each, ...changed } : each)));
  /** Limits the quantity to the stock. */
  const setQuantity = (count: number) => {
    const isError = count > stock;
    if (isError) onOutOfStock();
    set({ quantity: String(Math.min(count, stock) || ''), isError });
  };
  return (
    <ProductOptionField
      optionLabel={unit}
      optionValue={value}
      optionCount={quantity}
      isError={chosen.isError || exceedsStock(product, chosen)}
      onFocus={() => set({ isError: false })}
      onBlur={() => Number(quantity) === 0 && set({ quantity: '1' })}
      onChangeText={(text) => setQuantity(Number(digitsOf(text)))}
      onPressBtnMinus={() =>
        set({ quantity: String(Math.max(1, Number(quantity) - 1)), isError: false })
      }
      onPressBtnPlus={() => setQuantity(Number(quantity) + 1)}
      onPressBtnRemove={() => onChange((options) => options.filter((each) => !isThis(each)))}
    />
  );
}

const HEIGHT = 52;

const styles = StyleSheet.create({
  choice: { gap: 8 },
  selector: {
    minHeight: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  soldOut: { ...typeScale.row, color: colors.$sunrise_red100 },
  list: {
    position: 'absolute',
    top: HEIGHT - 1,
    left: 0,
    right: 0,
    zIndex: 1,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
    backgroundColor: colors.$white,
  },
  row: { minHeight: 48, justifyContent: 'center', paddingVertical: 12, paddingHorizontal: 16 },
  unit: { color: colors.$txt_secondary },
});
