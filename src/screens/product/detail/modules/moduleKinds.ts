import { getAccountsUsersUseridAllProducts } from '@/api/accounts';
import type { RequestConfig } from '@/api/client';
import { getStoresProductsProductidRelatedProducts } from '@/api/products';
import {
  SCREEN_MY_PROFILE_PRODUCT,
  SCREEN_PRODUCT_DETAIL_MODULE_LIST,
  SCREEN_PROFILE,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { openOrReturn, push } from '@/navigation/moves';
import type { ProductDetailModule, SellerData } from '@/records';

export type ModuleContext = { productId: number; seller: SellerData; isOwner: boolean };

type RelatedType = 'related_products' | 'related_vendor_products';

const related = (type: RelatedType, place: 'similar_product' | 'new_rec', viewAll: string) => ({
  place,
  viewAll,
  query: type === 'related_vendor_products' ? { vendor_only: true } : {},
  titleOf: ({ title = '' }: ProductDetailModule, _: ModuleContext) => title,
  read:
    ({ productId }: ModuleContext) =>
    (config: RequestConfig) =>
      getStoresProductsProductidRelatedProducts(productId, config),
  openAll: ({ productId }: ModuleContext) =>
    push(SCREEN_PRODUCT_DETAIL_MODULE_LIST, { listType: type, productId }),
});

/** The product sections that the service can configure for a product's page. */
export const moduleKinds = {
  related_products: related(
    'related_products',
    'similar_product',
    strings.product_similar_view_all,
  ),
  related_vendor_products: related(
    'related_vendor_products',
    'new_rec',
    strings.product_new_view_all,
  ),
  seller_products: {
    place: 'writer' as const,
    viewAll: strings.view_all_selling_goods,
    query: {},
    titleOf: (_: ProductDetailModule, { seller }: ModuleContext) =>
      fillText(strings.user_selling_goods, seller.nickname),
    read:
      ({ seller }: ModuleContext) =>
      (config: RequestConfig) =>
        getAccountsUsersUseridAllProducts(seller.id, config),
    openAll: ({ seller, isOwner }: ModuleContext) =>
      isOwner
        ? openOrReturn(SCREEN_MY_PROFILE_PRODUCT, { listType: 'sell' })
        : push(SCREEN_PROFILE, { profileId: seller.id }),
  },
};
