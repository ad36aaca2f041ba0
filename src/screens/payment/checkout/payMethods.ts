import type { StringKey } from '@/foundation/strings';

const limit = 'payment_method_guide_payment_limit';

/** Explanations of the payment methods that the app knows. The service may offer others. */
export const payGuides: Record<string, readonly StringKey[]> = {
  card: ['payment_method_guide_card_1', limit],
  naverpay: ['payment_method_guide_naverpay_1', limit, 'payment_method_guide_naverpay_2'],
  tosspay: ['payment_method_guide_tosspay_1', limit, 'payment_method_guide_tosspay_2'],
  kakaopay: ['payment_method_guide_kakaopay_1', limit, 'payment_method_guide_kakaopay_2'],
  payco: ['payment_method_guide_payco_1', limit, 'payment_method_guide_payco_2'],
  vbank: ['payment_method_guide_vbank_1', limit, 'payment_method_guide_vbank_2'],
  samsungpay: ['payment_method_guide_samsungpay_1', limit, 'payment_method_guide_samsungpay_2'],
  applepay: [limit],
};
