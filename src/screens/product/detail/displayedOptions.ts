import type { ProductData, ProductOption, ProductUnit } from '@/records';

type Unit = NonNullable<ProductOption['unit']>;
type Choice = NonNullable<Unit['options']>[number];

export type OptionRow = { unitId: number; title: string; value: string };

// Values of `input_type`.
const TYPED = 1;
const SELECTED = 2;

/** The rows of the option table: one for each unit of the product's category that has a value. */
export function displayedOptions(
  { options = [], categories }: Pick<ProductData, 'options' | 'categories'>,
  units: readonly ProductUnit[],
  isFromVendor: boolean,
): OptionRow[] {
  const unitIds = categories?.[0]?.units ?? [];
  const byUnit = new Map<number, { option: ProductOption; unit: Unit; choices: Choice[] }>();
  const kinds = new Map(units.map(({ id, input_type }) => [id, input_type]));
  for (const option of options) {
    const { unit, stock } = option;
    if (!unit || !unitIds.includes(unit.id) || !kinds.has(unit.id)) continue;
    const choices = unit.options ?? [];
    const isSelected = kinds.get(unit.id) === SELECTED && choices.length > 0;
    if (isFromVendor && isSelected && !stock) continue;
    const first = byUnit.get(unit.id);
    if (!first) byUnit.set(unit.id, { option, unit, choices });
    else if (isSelected && first.choices.length > 0) first.choices = [...first.choices, ...choices];
  }
  return [...byUnit.values()]
    .map(({ option, unit, choices }) => ({
      unitId: unit.id,
      title: unit.title,
      value: textOf(option, unit, choices, kinds.get(unit.id) === TYPED, isFromVendor),
    }))
    .filter(({ value }) => value !== '');
}

function textOf(
  { value = '', stock }: ProductOption,
  { symbol }: Unit,
  choices: Choice[],
  isTyped: boolean,
  isFromVendor: boolean,
): string {
  if (choices.length === 0) return value && `${value}${symbol ?? ''}`;
  if (!isTyped && isFromVendor && !stock) return '';
  const text = choices
    .map((choice) => (isTyped ? `${choice.title}${choice.value ?? ''}` : choice.title))
    .join(', ');
  return text && symbol ? `${text}/${symbol}` : text;
}
