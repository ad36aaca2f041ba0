import { errorCode, errorStatus } from '@/api/errors';
import type { ToastKey } from '@/ui/toast/toasts';

type Failure = { text: ToastKey; isFinal: boolean };

const stays = (text: ToastKey): Failure => ({ text, isFinal: false });
const leaves = (text: ToastKey): Failure => ({ text, isFinal: true });

const known: Record<string, Failure> = {
  '400 25115': leaves('productPriceChanged'),
  '400 25117': leaves('outOfStock'),
  '403 25101': stays('errorAccessFail'),
  '403 25102': stays('errorAccessFail'),
  '403 25108': leaves('lowPriceCannotUseSafePayment'),
  '403 25111': stays('safePaymentMaxPriceGuide'),
  '403 25113': stays('errorAccessFail'),
  '404 25103': leaves('errorAccessFail'),
  '404 25104': leaves('errorAccessFail'),
  '404 25114': leaves('errorAccessFail'),
  404: leaves('errorFailed'),
};

/** The toast for a refused order, and whether the purchase has to start again. */
export function orderFailure(error: unknown): Failure {
  const status = errorStatus(error) ?? 0;
  return known[`${status} ${errorCode(error)}`] ?? known[status] ?? stays('errorFailed');
}
