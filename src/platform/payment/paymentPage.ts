import { buildValue } from '../env';
import type { PaymentRequest, PaymentResult } from './paymentGateway.types';

// The protocol between the app and the gateway's page, which the operator puts at PG_PAGE_URL. The
// page reads the payment after the "#" of its address, starts it with the vendor's script, and posts
// the result to the app as JSON.
//
// For a real vendor:
// - Use its flow for phones, which forwards in the same window. A new window replaces the page that
//   has opened it, which then hears nothing from it.
// - If the vendor forwards to an address with the result, that page must have the origin of
//   PG_PAGE_URL and post the result, too: the app ignores messages from other origins.
// - A link with the app's scheme ends the payment, but a result in it isn't read: the app asks the
//   service for the order. So the vendor has to notify the service (`notice_url`) before that.
// - A vendor with a native SDK replaces the view in `paymentGateway.tsx`.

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
