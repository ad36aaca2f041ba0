import { useEffect, useState } from 'react';
import { getStoresProductsProductidSeller } from '@/api/products';
import type { BannerType } from '@/foundation/trade/orderStates';
import type { ProductData, SellerData } from '@/records';
import { useRequest } from '@/stores/useRequest';

/** A chat's product lacks its seller's business level, so that is loaded once. */
export function useBannerSeller(type: BannerType, { id = -1, user }: Partial<ProductData>) {
  const [seller, setSeller] = useState<Pick<SellerData, 'vendor'> | undefined>(user);
  const lookup = useRequest('getStoresProductsProductidSeller');
  const isUnknown = type === 'chat' && seller?.vendor?.level === undefined;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only on mount
  useEffect(() => {
    if (!isUnknown) return;
    lookup
      .run((config) => getStoresProductsProductidSeller(id, config), {
        apply: (found) => setSeller(found || undefined),
      })
      .catch(() => undefined);
  }, []);
  return seller;
}
