type SortingOption = {
  /** Key in the string table. */
  name: `sorting_${'latest' | 'recommend' | 'popular' | 'lower_price' | 'higher_price'}`;
  /** Value of `sort` in the request. */
  query: string;
};

const latest: SortingOption = { name: 'sorting_latest', query: 'latest' };
const recommended: SortingOption = { name: 'sorting_recommend', query: 'recommendation' };
const others: readonly SortingOption[] = [
  { name: 'sorting_popular', query: 'popular' },
  { name: 'sorting_lower_price', query: 'lower_price' },
  { name: 'sorting_higher_price', query: 'higher_price' },
];

/** The first one is the default for products. */
export const sortingOptions: readonly SortingOption[] = [latest, recommended, ...others];
export const recommendedFirst: readonly SortingOption[] = [recommended, latest, ...others];

export type PhoneCarrier = {
  name: string;
  /** The name that the identity check expects. */
  carrier: 'SKT' | 'KT' | 'LGT';
  /** A virtual operator (MVNO) on the carrier's network. */
  is_mvno: boolean;
};

export const phoneCarriers: readonly PhoneCarrier[] = [
  { name: 'SKT', carrier: 'SKT', is_mvno: false },
  { name: 'KT', carrier: 'KT', is_mvno: false },
  { name: 'LG U+', carrier: 'LGT', is_mvno: false },
  { name: 'SKT 알뜰폰', carrier: 'SKT', is_mvno: true },
  { name: 'KT 알뜰폰', carrier: 'KT', is_mvno: true },
  { name: 'LG U+ 알뜰폰', carrier: 'LGT', is_mvno: true },
];
