import type { ReactNode } from 'react';

/** What the gateway's pages are opened with. */
export type PaymentRequest = {
  /** The gateway's code and the merchant, joined by ".". */
  pg: string;
  pay_method: string;
  escrow: boolean;
  /** The order's number. Whatever is paid for it is paid once. */
  merchant_uid: string;
  name: string;
  /** Won, in digits. */
  amount: string;
  buyer_name: string;
  buyer_tel: string;
  buyer_email: string;
  /** Leads back from the apps of banks and cards. */
  app_scheme: string;
  confirm_url?: string;
  notice_url?: string;
  /** Months; 0 for the whole sum at once. */
  card?: { direct: { code: string; quota: number } };
};

/** How a payment has ended, by the word of the gateway's pages. */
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
  /** Shown until the page is there. */
  loading: ReactNode;
  onResult: (result: PaymentResult) => void;
};
