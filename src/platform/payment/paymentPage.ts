import { buildValue } from '../env';
import type { PaymentRequest, PaymentResult } from './paymentGateway.types';

// How the app and the gateway's page talk. Another vendor's page speaks otherwise: this file and the
// two views beside it are all that knows.

export const paymentPage = buildValue('PG_PAGE_URL');

/** What stands behind the "#" is for the page alone, and in no server's log. */
export const paymentAddress = (storeId: string, request: PaymentRequest): string =>
  `${paymentPage}#${encodeURIComponent(JSON.stringify({ storeId, ...request }))}`;

/** Nothing when the page says something else. */
export function readResult(message: unknown): PaymentResult | undefined {
  try {
    const result = JSON.parse(String(message)) as PaymentResult | null;
    return result && 'merchant_uid' in result ? result : undefined;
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
