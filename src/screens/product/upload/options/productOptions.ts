import { MAX_PRODUCT_SALE_STOCK } from '@/foundation/config';
import type { Category, ProductOption, ProductUnit } from '@/records';

// A unit is a kind of option that the category offers, such as size or colour. The form has one
// entry for each unit that was filled in, with all its choices; the service has one record for each
// choice. Businesses keep a stock for each choice of a single unit, the managed one
// (`managedUnitId`).

export type ProductOptions = readonly ProductOption[];
type Unit = NonNullable<ProductOption['unit']>;
export type Choice = NonNullable<Unit['options']>[number];

// Values of `input_type`.
const TYPED = 1;
const SELECTED = 2;
/** The `value` of a selected choice; empty otherwise. */
const CHOSEN = 'true';
export const NO_UNIT = -1;

export const isTypedUnit = ({ input_type }: ProductUnit) => input_type === TYPED;
/** The seller selects among its options, and each can have its own stock. */
export const isSelectUnit = ({ input_type }: ProductUnit) => input_type === SELECTED;

/** The units of a category, in its order, without unknown ones. */
export const unitsOf = (category: Category | undefined, units: readonly ProductUnit[]) =>
  (category?.units ?? []).flatMap((unitId) => units.find(({ id }) => id === unitId) ?? []);

export const entryOf = (options: ProductOptions, unitId: number) =>
  options.find(({ unit }) => unit?.id === unitId);

export const chosenOf = (options: ProductOptions, unitId: number): Choice[] =>
  entryOf(options, unitId)?.unit?.options?.filter(({ value }) => value) ?? [];

// Conversion from and to the service's format.

export function optionsFromServer(
  received: ProductOptions = [],
  units: readonly ProductUnit[],
  isVendor: boolean,
): { options: ProductOptions; managedUnitId: number } {
  const options: ProductOption[] = [];
  let managedUnitId = NO_UNIT;
  for (const option of received) {
    const { unit, stock = 0 } = option;
    const isChoice = units.some((each) => each.id === unit?.id && isSelectUnit(each));
    if (!unit || !isChoice || !unit.options) {
      if (!unit || !entryOf(options, unit.id)) options.push(option);
      continue;
    }
    // When everything is sold, the stocks no longer show which unit has them.
    const isManaged = stock > 0 || option.is_stock_managed;
    if (isVendor && isManaged && managedUnitId === NO_UNIT) managedUnitId = unit.id;
    const choices = unit.options.map((choice) => ({ ...choice, value: CHOSEN, stock }));
    const place = options.findIndex((entry) => entry.unit?.id === unit.id);
    const entry = options[place];
    if (!entry) options.push({ ...option, unit: { ...unit, options: choices } });
    else if (entry.unit?.options) {
      options[place] = withChoices(entry, [...entry.unit.options, ...choices]);
    }
  }
  return { options, managedUnitId };
}

export function optionsToServer(
  options: ProductOptions,
  units: readonly ProductUnit[],
  isVendor: boolean,
  managedUnitId: number,
): ProductOption[] {
  return units.flatMap((known): ProductOption[] => {
    const { value, unit } = entryOf(options, known.id) ?? {};
    if (!unit?.options?.length) return value ? [{ value, unit }] : [];
    const chosen = chosenOf(options, known.id);
    if (chosen.length === 0) return [];
    if (isTypedUnit(known)) return [{ value: '', unit }];
    // Businesses can sell by a single unit only.
    if (isVendor && known.id !== managedUnitId) return [];
    return chosen.map(({ id, title, stock = 0 }) => ({
      is_stock_managed: isVendor,
      stock,
      unit: {
        id: known.id,
        title: known.title,
        symbol: known.symbol ?? '',
        options: [{ id, title }],
      },
    }));
  });
}

// Changes. Each returns a new list.

const withChoices = (entry: ProductOption, choices: Choice[]): ProductOption =>
  entry.unit ? { ...entry, unit: { ...entry.unit, options: choices } } : entry;

/** Changes a unit's entry, adding it if needed. */
function changeEntry(
  options: ProductOptions,
  { id, title, symbol }: ProductUnit,
  change: (entry: ProductOption) => ProductOption,
): ProductOptions {
  const held = entryOf(options, id);
  if (held) return options.map((entry) => (entry === held ? change(entry) : entry));
  return [...options, change({ price: 0, stock: 0, value: '', unit: { id, title, symbol } })];
}

/**
 * A choice for each option of the unit, as the entry has it or else empty. The unit's options may
 * have changed since the product was saved.
 */
const choicesOf = ({ unit }: ProductOption, { options = [] }: ProductUnit): Choice[] =>
  options.map((option) => unit?.options?.find(({ id }) => id === option.id) ?? option);

/** Sets a typed value, of the unit itself or of one of its options. */
export const withTyped = (
  options: ProductOptions,
  unit: ProductUnit,
  value: string,
  optionId?: number,
) =>
  changeEntry(options, unit, (entry) => {
    if (optionId === undefined) return { ...entry, value };
    const choices = choicesOf(entry, unit);
    return withChoices(
      entry,
      choices.map((choice) => (choice.id === optionId ? { ...choice, value } : choice)),
    );
  });

/** Selects or deselects an option, keeping the others with their stocks. */
export const withToggled = (options: ProductOptions, unit: ProductUnit, optionId: number) =>
  changeEntry(options, unit, (entry) => {
    const choices = choicesOf(entry, unit);
    return withChoices(
      entry,
      choices.map((choice) =>
        choice.id === optionId ? { ...choice, value: choice.value ? '' : CHOSEN } : choice,
      ),
    );
  });

export const withChoice = (
  options: ProductOptions,
  unitId: number,
  optionId: number,
  change: Partial<Choice>,
): ProductOptions =>
  options.map((entry) => {
    if (entry.unit?.id !== unitId || !entry.unit.options) return entry;
    return withChoices(
      entry,
      entry.unit.options.map((choice) =>
        choice.id === optionId ? { ...choice, ...change } : choice,
      ),
    );
  });

export const withinStock = (stock: number) => Math.min(Math.max(stock, 0), MAX_PRODUCT_SALE_STOCK);

/**
 * The stock to save: the current one unless the seller has changed it, and otherwise what was
 * entered without what was sold since the form was opened.
 */
export function stockLeft(entered: number, opened: number, current: number, first: number): number {
  if (entered === opened) return current;
  const left = entered - opened + first;
  // Whether or not the first attempt was saved, a stock below both was sold since.
  const soldSince = Math.max(0, Math.min(first, left) - current);
  return withinStock(left - soldSince);
}

/** The same for each choice that had a stock when the form was opened. */
export const withoutSold = (
  options: ProductOptions,
  ...[opened, current, first]: [ProductOptions, ProductOptions, ProductOptions]
): ProductOptions =>
  options.map((entry) => {
    const stockIn = (list: ProductOptions, id: number) =>
      chosenOf(list, entry.unit?.id ?? NO_UNIT).find((choice) => choice.id === id)?.stock;
    const choices = entry.unit?.options?.map((choice) => {
      const before = stockIn(opened, choice.id);
      if (choice.stock === undefined || before === undefined) return choice;
      const [now = before, then = before] = [
        stockIn(current, choice.id),
        stockIn(first, choice.id),
      ];
      return { ...choice, stock: stockLeft(choice.stock, before, now, then) };
    });
    return choices ? withChoices(entry, choices) : entry;
  });

// Display.

export const stockOf = (options: ProductOptions, unitId: number): number =>
  chosenOf(options, unitId).reduce((sum, { stock = 0 }) => sum + stock, 0);

/** A unit's values as a single line; empty if there are none. */
export function unitSummary(options: ProductOptions, unit: ProductUnit): string {
  const entry = entryOf(options, unit.id);
  const symbol = unit.symbol ?? '';
  if (!entry?.unit?.options?.length) return entry?.value ? `${entry.value}${symbol}` : '';
  const texts = chosenOf(options, unit.id).map(({ title, value }) =>
    isTypedUnit(unit) ? `${title}${value}` : title,
  );
  if (texts.length === 0) return '';
  return `${texts.join(', ')}${symbol && `/${symbol}`}`;
}
