import type { ProductData, ProductOption, PurchaseLine, Won } from '@/records';

/**
 * An option as it was when chosen, and its quantity in digits, which is empty while it is being
 * typed.
 */
export type ChosenOption = { option: ProductOption; quantity: string; isError: boolean };

export type TradeMethod = 'parcel' | 'direct';
export type Choice = {
  tradeMethod: TradeMethod;
  quantity: string;
  options: readonly ChosenOption[];
};

/** What the buyer chooses: options, a quantity, or only the delivery method of a single piece. */
type ChoiceMode = 'options' | 'quantity' | 'method';

type Product = Partial<ProductData> | undefined;

const firstValue = ({ unit }: ProductOption) => unit?.options?.[0];

/** Identifies an option by its unit and value, since the product may be saved again meanwhile. */
export const optionKey = (option: ProductOption): string =>
  `${option.unit?.id} ${firstValue(option)?.id}`;
export const optionTitles = (option: ProductOption) => ({
  unit: option.unit?.title ?? '',
  value: firstValue(option)?.title ?? '',
});

export const stockedOptions = (product: Product): ProductOption[] =>
  (product?.options ?? []).filter(({ stock }) => Boolean(stock));

export function modeOf(product: Product, isVendor: boolean): ChoiceMode {
  if (!isVendor) return 'method';
  // A sold-out product with options keeps showing those instead of a quantity field.
  const isSoldOut =
    product?.stock === 0 && product.options?.some(({ is_stock_managed }) => is_stock_managed);
  return isSoldOut || stockedOptions(product).length > 0 ? 'options' : 'quantity';
}

export const stockOf = (product: Product, option: ProductOption): number =>
  stockedOptions(product).find((each) => optionKey(each) === optionKey(option))?.stock ?? 0;

/** Whether the quantity exceeds the current stock. */
export const exceedsStock = (product: Product, { option, quantity }: ChosenOption): boolean =>
  Number(quantity) > stockOf(product, option);

type PurchaseSums = {
  amount: Won;
  fee: Won;
  total: Won;
  available: number;
  isOverStock: boolean;
};

export function purchaseSums(product: Product, mode: ChoiceMode, choice: Choice): PurchaseSums {
  const { price = 0, stock: available = 1, delivery_fee = 0, delivery_fee_type } = product ?? {};
  const { options, tradeMethod } = choice;
  const sum = (valueOfOne: (chosen: ChosenOption) => number) =>
    options.reduce((all, chosen) => all + valueOfOne(chosen) * Number(chosen.quantity), 0);
  // A typed quantity no longer counts if the product has changed to another mode.
  const quantity = mode === 'quantity' ? Number(choice.quantity) : 1;
  const pieces = mode === 'options' ? sum(() => 1) : quantity;
  const amount = mode === 'options' ? sum(({ option }) => option.price ?? 0) : price * quantity;
  const fee = delivery_fee_type === 'individual' ? delivery_fee * pieces : delivery_fee;
  const total = amount + (tradeMethod === 'parcel' ? fee : 0);
  const isOverStock =
    quantity > available ||
    (mode === 'options' && options.some((chosen) => exceedsStock(product, chosen)));
  return { amount, fee, total, available, isOverStock };
}

export function purchaseLine(product: Product, mode: ChoiceMode, choice: Choice): PurchaseLine {
  const id = product?.id ?? -1;
  if (mode !== 'options')
    return { id, quantity: mode === 'quantity' ? Number(choice.quantity) : 1 };
  const options = choice.options
    .map(({ option, quantity }) => ({
      product_option_id: option.id ?? -1,
      quantity: Number(quantity),
    }))
    .filter(({ quantity }) => quantity > 0)
    .sort((one, other) => one.product_option_id - other.product_option_id);
  return { id, options };
}
