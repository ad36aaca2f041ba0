/*
 * Declares which tabs the selling, buying and liked lists have, what each tab holds and which
 * extras it shows. The texts are looked up once, when the module loads. The order of the entries
 * matters wherever a tab is addressed by its index.
 */
import { type StringKey, strings } from '@/foundation/strings';

export type TradeListType = 'sell' | 'buy' | 'like';

export type ProductTab = {
  title: string;
  /** The kind of its rows. */
  holds: 'product' | 'order';
  /**
   * Lets the orders of this tab show a review button, if their review status allows one.
   */
  hasReviews?: boolean;
  /** Shows the account that receives the money. */
  hasAccount?: boolean;
  empty: string;
  /** A text above the rows. */
  guide?: string;
};

/**
 * Orders are the default, so only product tabs name their kind. `more` is spread last and
 * therefore wins over the defaults.
 */
const tab = (title: StringKey, empty: StringKey, more: Partial<ProductTab> = {}): ProductTab => ({
  title: strings[title],
  empty: strings[empty],
  holds: 'order',
  ...more,
});

const cancelled = (more?: Partial<ProductTab>) =>
  tab('cancel_refund', 'cancel_refund_list_empty', more);

/** The tabs of each list of trades. */
export const productTabs: Record<TradeListType, readonly ProductTab[]> = {
  sell: [
    tab('registered_product', 'product_registered_list_empty', { holds: 'product' }),
    tab('progressing', 'product_progressing_list_empty'),
    tab('sold_settlement', 'product_sold_list_empty', {
      hasReviews: true,
      hasAccount: true,
      guide: strings.settlement_request_guide,
    }),
    cancelled({ guide: strings.refund_request_guide }),
  ],
  buy: [
    tab('total', 'product_buy_list_empty', { hasReviews: true }),
    tab('progressing', 'product_progressing_list_empty'),
    tab('buy_payment', 'product_buy_complete_list_empty', {
      hasReviews: true,
      guide: strings.refund_request_guide,
    }),
    cancelled(),
  ],
  like: [tab('like_product', 'product_like_list_empty', { holds: 'product' })],
};
