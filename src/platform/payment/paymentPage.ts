import { buildValue } from '../env';
import { parseWebAddress } from '../webAddress';
import type { PaymentRequest, PaymentResult } from './paymentGateway.types';

// The protocol between the app and the gateway's page, which the operator puts at PG_PAGE_URL. After
// each load the page posts "ready" to the app, and gets the payment as a `message` event with JSON. It
// starts the payment with the vendor's script, and posts the result to the app as JSON. On phones it
// posts by `ReactNativeWebView.postMessage(text)`, in browsers by `parent.postMessage(text, origin)`.
//
// For a real vendor:
// - Anybody can send a link to the page or show it in a site of their own, and their readers would pay
//   for an order that isn't theirs. So the page takes no payment from its address, and a message only
//   if its `origin` is the page's own (on phones) or that of the app in browsers.
// - The page knows the shop's id by itself, and asks the service for name and amount by the order's
//   number: what it was handed may be forged.
// - Use its flow for phones, which forwards in the same window. A new window replaces the page that
//   has opened it, which then hears nothing from it.
// - If the vendor forwards to an address with the result, that page must have the origin of
//   PG_PAGE_URL: the app ignores messages from other origins. It posts the result in place of "ready",
//   which would start the payment again.
// - A link with the app's scheme ends the payment, but a result in it isn't read: the app asks the
//   service for the order. So the vendor has to notify the service (`notice_url`) before that.
// - A vendor with a native SDK replaces the view in `paymentGateway.tsx`.

export const paymentPage = buildValue('PG_PAGE_URL');

/** Posted by the page once it can take the payment. */
export const READY = 'ready';

/** What the page gets. */
export const paymentText = (storeId: string, request: PaymentRequest): string =>
  JSON.stringify({ storeId, ...request });

/**
 * A script that hands the payment to the page in a phone's web view. By the time it runs, the view may
 * show another site, which must not learn about the buyer.
 */
export function handOver(payment: string): string {
  const origin = JSON.stringify(parseWebAddress(paymentPage)?.origin);
  // Older web views take these two characters for the end of a line.
  const text = JSON.stringify(payment)
    .replaceAll('\u2028', '\\u2028')
    .replaceAll('\u2029', '\\u2029');
  return `if (location.origin === ${origin}) window.postMessage(${text}, ${origin}); true;`;
}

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
