import { MAX_SAFE_PAYMENT_PRICE, MIN_SAFE_PAYMENT_PRICE } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { PaymentParams } from '@/foundation/trade/paymentRequest';
import type {
  CodeName,
  DeliveryAddressRecord,
  OrderRequest,
  PlacedOrder,
  ProductData,
  PurchaseLine,
  PurchaseQuote,
  TempOrder,
} from '@/records';
import type { TradeMethod } from '../option/purchaseChoice';

/** The chosen payment method. Instalments and bank are kept while another method is selected. */
export type PaymentSelection = {
  method?: CodeName;
  card?: CodeName;
  months: number;
  bank?: CodeName;
};

export type Purchase = PaymentSelection & {
  order?: TempOrder;
  quote?: PurchaseQuote;
  tradeMethod: TradeMethod;
  address?: DeliveryAddressRecord;
  hasAgreed: boolean;
};

/** The reasons why a purchase can't be paid yet, in the order in which they are reported. */
const obstacles = {
  tooCheap: ({ order }) => {
    const price = order?.total_price ?? 0;
    return price > 0 && price < MIN_SAFE_PAYMENT_PRICE;
  },
  tooDear: ({ quote }) => (quote?.purchase_amount ?? 0) > MAX_SAFE_PAYMENT_PRICE,
  noAddress: ({ tradeMethod, address }) => tradeMethod === 'parcel' && !address,
  noMethod: ({ method, card, months, bank }) =>
    !method ||
    (method.code === 'card' && (!card || months < 0)) ||
    (method.code === 'vbank' && !bank),
  noConsent: ({ hasAgreed }) => !hasAgreed,
  noQuote: ({ quote }) => !quote,
} satisfies Record<string, (purchase: Purchase) => boolean>;
export type Obstacle = keyof typeof obstacles;

export const obstaclesOf = (purchase: Purchase): Obstacle[] =>
  (Object.keys(obstacles) as Obstacle[]).filter((name) => obstacles[name](purchase));

/** The gateway expects 0 for a single payment. */
const quotaOf = (months: number) => (months > 1 ? months : 0);

export const monthsText = (months: number, isFree: boolean): string => {
  if (months <= 1) return strings.lump_sum;
  const text = fillText(strings.months, months);
  return isFree ? `${text} (${strings.interest_free})` : text;
};

export function purchaseLineOf(order?: TempOrder, product?: Partial<ProductData>): PurchaseLine {
  const id = product?.id ?? -1;
  const options = order?.products[0]?.options ?? [];
  if (options.length === 0) return { id, quantity: order?.total_quantity ?? 0 };
  return {
    id,
    options: options.map((option) => ({
      product_option_id: option.id ?? -1,
      quantity: option.quantity ?? 0,
    })),
  };
}

export function orderRequest(purchase: Purchase, pg: string): OrderRequest {
  const { order, quote, tradeMethod, address, method, card, months, bank } = purchase;
  const code = method?.code ?? '';
  return {
    is_secure_payment: true,
    order_number: order?.order_number ?? '',
    pg,
    payment_method_code: code,
    purchase_amount: quote?.purchase_amount ?? 0,
    delivery_method: tradeMethod === 'direct' ? 0 : 1,
    ...(tradeMethod === 'parcel' && { delivery_address_id: address?.id ?? -1 }),
    ...(code === 'card' && { card_code: card?.code ?? '', card_quota: quotaOf(months) }),
    ...(code === 'vbank' && { bank_code: bank?.code }),
  };
}

/** The payment parameters of a placed order. */
export function paymentParams(placed: PlacedOrder, request: OrderRequest): PaymentParams {
  const { pg, payment_method_code, purchase_amount, card_code, card_quota = 0 } = request;
  return {
    pg,
    pay_method: payment_method_code,
    merchant_uid: placed.order_number,
    purchase_amount,
    confirm_url: placed.confirm_process_url,
    notice_url: placed.notice_url,
    ...(card_code !== undefined && { card: { direct: { code: card_code, quota: card_quota } } }),
  };
}
