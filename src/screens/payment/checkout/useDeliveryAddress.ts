import { useEffect, useState } from 'react';
import { SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';

/** In the purchase that is open: its checkout closes with each step back. */
let picked: number | undefined;

/** For the screen that a purchase begins at, and ends with. */
export const useAddressOfPurchase = () =>
  useEffect(
    () => () => {
      picked = undefined;
    },
    [],
  );

/**
 * Where the parcel goes: the address used last, until the buyer picks another one. Once it is shown
 * it stays, unless it was deleted.
 */
export function useDeliveryAddress(isParcel: boolean) {
  const [{ deliveryAddress }, setParams] = useScreenParams(SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE);
  const { AuthStore, UserStore } = useStore();
  const [chosen, setChosen] = useState(deliveryAddress?.id ?? picked);
  const known = UserStore.myDeliveryAddressList;
  const list = usePagedList(
    {
      items: () => known,
      load: (query) =>
        UserStore.getAccountsUsersUseridDeliveryAddressAsync(AuthStore.userInfo?.id ?? -1, query),
    },
    isParcel ? {} : null,
  );
  // Only the service knows which one was used last. What was known before will do if it is silent.
  const isLoading = !list.isLoaded && !list.failure;
  const address = known.find(({ id }) => sameId(id, chosen)) ?? (isLoading ? undefined : known[0]);

  useEffect(() => {
    if (!isLoading) setChosen(address?.id);
  }, [isLoading, address?.id]);
  useEffect(() => {
    if (!deliveryAddress) return;
    picked = deliveryAddress.id;
    setChosen(picked);
    setParams({ deliveryAddress: undefined });
  }, [deliveryAddress, setParams]);
  return { address, isLoading };
}
