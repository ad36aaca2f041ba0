import type { DateTimeText, Won } from './common';
import type { OrderedUnit, ProductData, TradeStatus } from './product';
import type { Review } from './review';

/** `foundation/trade/orderStates` says what each status means for buyer and seller. */
export type OrderStatus =
  | 'pending'
  | 'ready'
  | 'paid'
  | 'approved'
  | 'confirmed'
  | 'settle_pending'
  | 'settle_error'
  | 'settled'
  | 'cancel_requested'
  | 'cancelled'
  | 'cancel_unpaid'
  | 'cancel_timeout'
  | 'refund_pending'
  | 'refunded'
  // Trades without safe payment, marked by the seller.
  | 'reserved'
  | 'completed';

type Party = { id: number; nickname: string };

export type OrderedOption = {
  id?: number;
  quantity: number;
  /** Missing when the product has no options. */
  unit_data?: OrderedUnit;
  /** Per item. */
  price?: Won;
};

type OrderedProduct = {
  id: number;
  title: string;
  price: Won;
  status?: TradeStatus;
  is_secure_payment?: boolean;
  image_url?: string;
  options?: OrderedOption[];
};

export type SecurePaymentFee = { amount: Won; rate: number };

/** The virtual account that a buyer pays into. */
type VirtualAccount = {
  vbank_name: string;
  vbank_account_number: string;
  vbank_account_holder?: string;
  vbank_account_expired_at: DateTimeText;
};

export type Order = {
  order_number: string;
  order_status: OrderStatus;
  payment_status?: string;
  payment_id?: string;
  payment_method_code?: string;
  created_at?: DateTimeText;
  seller: Party;
  /** Missing if the member is gone. */
  buyer?: Party;
  /** Always one entry. */
  products: OrderedProduct[];
  total_price: Won;
  total_quantity: number;
  total_delivery_fee: Won;
  purchase_amount: Won;
  settlement_amount?: Won;
  /** 0: direct trade; other values: parcel. */
  delivery_method?: number;
  delivery_address?: DeliveryAddressRecord;
  purchase?: VirtualAccount;
  /** The fee that the requesting user pays. */
  service_charge?: { secure_payment?: SecurePaymentFee };
  cancel?: {
    cancel_user_id: number;
    cancel_reason_id?: number;
    cancel_reason_text?: string;
  };
  refund?: {
    refund_bank_name?: string;
    refund_bank_account_number?: string;
    refund_bank_account_holder?: string;
    /** 1 when the account is in order. */
    refund_bank_account_status?: number;
  };
  settlement?: {
    settlement_bank_name?: string;
    settlement_bank_account_number?: string;
    settlement_bank_account_holder?: string;
    settlement_bank_account_status?: number;
  };
  /** Written by the requesting user. */
  review?: Review;
  /** 0: none can be written; 1: one can be written; 2: one was written. */
  review_status?: number;
};

/** A row of the sold and bought lists. */
export type OrderSummary = {
  id: number;
  order_number: string;
  order_status: OrderStatus;
  review_status?: number;
  product: ProductData;
  buyer_id?: number;
  buyer_nickname?: string;
  seller_id?: number;
  seller_nickname?: string;
  total_quantity?: number;
  order_created_at?: DateTimeText;
  order_paid_at?: DateTimeText;
  cancel_requested_at?: DateTimeText;
  refund_requested_at?: DateTimeText;
  settlement_requested_at?: DateTimeText;
  settlement_settled_at?: DateTimeText;
};

export type PurchaseLine =
  | { id: number; options: { product_option_id: number; quantity: number }[] }
  | { id: number; quantity: number };

/** The draft order made from the chosen options and quantity, before payment. */
export type TempOrder = Pick<Order, 'order_number' | 'products' | 'total_price' | 'total_quantity'>;

export type PurchaseQuote = Pick<Order, 'purchase_amount' | 'total_delivery_fee'> & {
  service_charge: { secure_payment: SecurePaymentFee };
};

export type OrderRequest = {
  is_secure_payment: true;
  order_number: string;
  /** The payment gateway's code and merchant, joined by ".". */
  pg: string;
  payment_method_code: string;
  purchase_amount: Won;
  delivery_method: 0 | 1;
  delivery_address_id?: number;
  card_code?: string;
  card_quota?: number;
  bank_code?: string;
};

/** The payment gateway reports the payment's progress to the two addresses. */
export type PlacedOrder = Partial<Order> & {
  order_number: string;
  confirm_process_url?: string;
  notice_url?: string;
};

export type DeliveryAddressBody = {
  zonecode: string;
  jibun_address: string;
  road_address: string;
  detailed_address: string;
  name: string;
  phone_number: string;
};

export type DeliveryAddressRecord = DeliveryAddressBody & {
  id: number;
  /** The one used last. */
  is_used?: boolean;
};

export type BankAccountBody = {
  bank_account_holder: string;
  bank_account_number: string;
  bank_code: string;
  is_default: boolean;
};

export type BankAccountRecord = BankAccountBody & {
  id: number;
  bank_name?: string;
  /** 1 when the account is in order. */
  bank_account_status?: number;
};
