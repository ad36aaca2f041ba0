import { buildValue } from '../env';
import type { PaymentRequest, PaymentResult } from './paymentGateway.types';

// The protocol between the app and the gateway's page. For another vendor, only this file and the
// two views beside it change.

export const paymentPage = buildValue('PG_PAGE_URL');

/** The parameters follow a "#", so that they reach no server's log. */
export const paymentAddress = (storeId: string, request: PaymentRequest): string =>
  `${paymentPage}#${encodeURIComponent(JSON.stringify({ storeId, ...request }))}`;

/** A result has at least one of them. */
const fields: (keyof PaymentResult)[] = ['merchant_uid', 'imp_uid', 'imp_success', 'error_code'];

/** Returns undefined for messages that aren't a result. */
export function readResult(message: unknown): PaymentResult | undefined {
  try {
    const result = JSON.parse(String(message)) as PaymentResult | null;
    return result && fields.some((field) => field in result) ? result : undefined;
  } catch {
    return undefined;
  }
}

export const failed = (merchant_uid: string, error_msg: string): PaymentResult => ({
  imp_success: false,
  merchant_uid,
  error_code: '결제 실패',
  error_msg,
});
