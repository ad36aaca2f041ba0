import type { ReactNode } from 'react';

/** Parameters of the gateway's page. */
export type PaymentRequest = {
  /** The gateway's code and the merchant, joined by ".". */
  pg: string;
  pay_method: string;
  escrow: boolean;
  /** The order number. The gateway accepts only one payment for each. */
  merchant_uid: string;
  name: string;
  /** Won, in digits. */
  amount: string;
  buyer_name: string;
  buyer_tel: string;
  buyer_email: string;
  /** The scheme by which bank and card apps return to this app. */
  app_scheme: string;
  confirm_url?: string;
  notice_url?: string;
  /** Months; 0 for the whole sum at once. */
  card?: { direct: { code: string; quota: number } };
};

/** The payment's result, as reported by the gateway's page. */
export type PaymentResult = {
  imp_success?: boolean | string;
  imp_uid?: string;
  merchant_uid?: string;
  error_code?: string;
  error_msg?: string;
};

export type PaymentGatewayProps = {
  storeId: string;
  request: PaymentRequest;
  /** Shown until the page has loaded. */
  loading: ReactNode;
  /** Called without a result if the page only returns to the app, by its scheme. */
  onResult: (result?: PaymentResult) => void;
};
