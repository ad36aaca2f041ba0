/*
 * Turns a placed order, its product and its buyer into the request for the payment gateway.
 * `isRealPayment` supplies the flag that `chooseGateway` takes, and the resulting string has the
 * form expected in `pg`. `buildPaymentRequest` copies that value without checking it.
 */
import type { PaymentRequest } from '@/platform/payment/paymentGateway.types';
import type { ProductData, UserInfo, Won } from '@/records';
import {
  APP_SCHEME,
  IS_PRODUCTION,
  PG_PORTONE_PG_CODE_TOSS,
  PG_PORTONE_PG_MID_CARD,
  PG_PORTONE_PG_MID_DEV,
  PG_PORTONE_PG_MID_EASY_PAY,
} from '../config';
import { readSaved } from '../saved';
import { STORAGE_KEY_IS_REAL_PAY } from '../storageKeys';

/** Parameters of the payment for a placed order. */
export type PaymentParams = {
  pg?: string;
  pay_method?: string;
  merchant_uid?: string;
  purchase_amount?: Won;
  confirm_url?: string;
  notice_url?: string;
  escrow?: boolean;
  card?: PaymentRequest['card'];
};

/**
 * Methods paid through the easy payment merchant; any other goes to the card merchant.
 */
const easyPay = ['kakaopay', 'naverpay', 'payco', 'tosspay'];

/** Development builds make real payments only after a developer has switched them on. */
export const isRealPayment = async (): Promise<boolean> =>
  IS_PRODUCTION || Boolean(await readSaved(STORAGE_KEY_IS_REAL_PAY));

/** The gateway code and merchant of a payment method. */
export function chooseGateway(methodCode: string, isReal: boolean): string {
  // Matches part of the code, so a longer code containing "kakaopay" also counts, while
  // "samsungpay" contains none of the names and is treated as a card.
  const isEasy = easyPay.some((name) => methodCode.includes(name));
  const merchant = isEasy ? PG_PORTONE_PG_MID_EASY_PAY : PG_PORTONE_PG_MID_CARD;
  return `${PG_PORTONE_PG_CODE_TOSS}.${isReal ? merchant : PG_PORTONE_PG_MID_DEV}`;
}

export function buildPaymentRequest(
  {
    pg = '',
    pay_method = '',
    escrow = true,
    merchant_uid = '',
    purchase_amount = 0,
    confirm_url,
    notice_url,
    card,
  }: PaymentParams,
  product: Partial<ProductData> = {},
  buyer?: Partial<UserInfo>,
): PaymentRequest {
  // Missing required values become empty strings, and a missing amount becomes "0". The last three
  // fields are added only when they have a value: spreading an empty string or undefined adds no
  // key.
  return {
    pg,
    pay_method,
    escrow,
    merchant_uid,
    name: product.title ?? '',
    amount: String(purchase_amount),
    buyer_name: buyer?.nickname ?? '',
    buyer_tel: buyer?.mobile ?? '',
    buyer_email: buyer?.email ?? '',
    app_scheme: APP_SCHEME,
    ...(confirm_url && { confirm_url }),
    ...(notice_url && { notice_url }),
    ...(card && { card }),
  };
}
