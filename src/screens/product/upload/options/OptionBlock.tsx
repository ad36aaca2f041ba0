import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductOptionField } from '@/components/product/ProductOptionField';
import { strings } from '@/foundation/strings';
import type { Brand, Category, ProductUnit } from '@/records';
import { Question } from '@/ui/alert/Question';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { PickRow } from '@/ui/form/FormRow';
import { digitsOf } from '@/ui/form/numberText';
import type { ChangeForm } from '../productForm';
import type { ReportInfo } from '../useInfoReports';
import { BottomSheetUploadAdditionalInfo, BRAND_TAB } from './BottomSheetUploadAdditionalInfo';
import {
  type Choice,
  chosenOf,
  isSelectUnit,
  NO_UNIT,
  type ProductOptions,
  unitSummary,
  unitsOf,
  withChoice,
  withinStock,
} from './productOptions';

type OptionBlockProps = {
  category: Category;
  units: readonly ProductUnit[];
  brand?: Brand;
  options: ProductOptions;
  isVendor: boolean;
  managedUnitId: number;
  change: ChangeForm;
  report: ReportInfo;
};

/** The product's brand and options, if its category has any. */
export const OptionBlock = memo(function OptionBlock({
  category,
  units,
  brand,
  options,
  isVendor,
  managedUnitId,
  change,
  report,
}: OptionBlockProps) {
  const [openTab, setOpenTab] = useState<number>();
  const [pendingUnitId, setPendingUnitId] = useState(NO_UNIT);
  // Folding only hides the stocks. They still count, because a business can't offer sizes without
  // them.
  const [isFolded, setIsFolded] = useState(false);
  const manage = (unitId: number) => {
    if (managedUnitId === NO_UNIT) change({ managedUnitId: unitId });
    else if (managedUnitId !== unitId) setPendingUnitId(unitId);
    setIsFolded(managedUnitId === unitId && !isFolded);
  };
  return (
    <>
      {category.is_brand_used && (
        <PickRow
          label={strings.brand}
          value={brand?.name ?? ''}
          placeholder={strings.options}
          onPress={() => setOpenTab(BRAND_TAB)}
        />
      )}
      {unitsOf(category, units).map((unit) => {
        const summary = unitSummary(options, unit);
        const isOpen = unit.id === managedUnitId && !isFolded;
        return (
          <View key={unit.id}>
            <PickRow
              label={unit.title}
              value={summary}
              placeholder={strings.options}
              onPress={() => setOpenTab(unit.id)}
            />
            {isVendor && isSelectUnit(unit) && summary !== '' && (
              <Fold isOpen={isOpen} onPress={() => manage(unit.id)} />
            )}
            {isOpen && <Stocks unit={unit} options={options} change={change} />}
          </View>
        );
      })}
      {openTab !== undefined && (
        <BottomSheetUploadAdditionalInfo
          category={category}
          brand={brand}
          productOptionList={options}
          openTab={openTab}
          onDismiss={() => setOpenTab(undefined)}
          onBrand={(chosen) => {
            change({ brand: chosen });
            report('addtional', chosen);
          }}
          onOptions={(changed) => {
            change((form) => ({ options: changed(form.options) }));
            report('addtional', true);
          }}
        />
      )}
      {pendingUnitId !== NO_UNIT && (
        <Question
          alertType="uploadInputOptionChange"
          onYes={() => change({ managedUnitId: pendingUnitId })}
          onClose={() => setPendingUnitId(NO_UNIT)}
        />
      )}
    </>
  );
});

function Fold({ isOpen, onPress }: { isOpen: boolean; onPress: () => void }) {
  return (
    <Pressable
      accessibilityRole="button"
      aria-expanded={isOpen}
      style={styles.fold}
      onPress={onPress}
    >
      <CustomText fontWeight="medium" style={typeScale.card}>
        {strings.enter_option_quantity}
      </CustomText>
      <Icon name={isOpen ? 'chevronUp' : 'chevronDown'} size={16} />
    </Pressable>
  );
}

type StocksProps = { unit: ProductUnit; options: ProductOptions; change: ChangeForm };

/** The stock of each chosen option. */
function Stocks({ unit, options, change }: StocksProps) {
  const changeChoice = (optionId: number, part: (choice: Choice) => Partial<Choice>) =>
    change((form) => {
      const choice = chosenOf(form.options, unit.id).find(({ id }) => id === optionId);
      return choice ? { options: withChoice(form.options, unit.id, optionId, part(choice)) } : {};
    });
  const step = (optionId: number, by: number) =>
    changeChoice(optionId, ({ stock = 0 }) => ({ stock: withinStock(stock + by) }));
  return (
    <View style={styles.stocks}>
      {chosenOf(options, unit.id).map(({ id, title, stock = 0 }) => (
        <ProductOptionField
          key={id}
          optionLabel={unit.title}
          optionValue={title}
          optionCount={String(stock)}
          onChangeText={(text) =>
            changeChoice(id, () => ({ stock: withinStock(Number(digitsOf(text))) }))
          }
          onPressBtnMinus={() => step(id, -1)}
          onPressBtnPlus={() => step(id, 1)}
          onPressBtnRemove={() => changeChoice(id, () => ({ value: '' }))}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  fold: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 4,
    marginHorizontal: 20,
  },
  stocks: { gap: 8, paddingHorizontal: 20, paddingBottom: 12 },
});
