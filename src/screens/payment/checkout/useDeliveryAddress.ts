import { useEffect, useState } from 'react';
import { SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { useScreenParams } from '@/navigation/screenParams';
import { useParamsOnce } from '@/navigation/useParamsOnce';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';

/**
 * The address picked during the current purchase. It is kept outside of the checkout, which
 * unmounts with each step back.
 */
let picked: number | undefined;

/**
 * Forgets the picked address when the purchase ends. Call it in the purchase's first screen, which
 * stays mounted until then.
 */
export const useResetPickedAddress = () =>
  useEffect(
    () => () => {
      picked = undefined;
    },
    [],
  );

/**
 * The delivery address: the last used one, until the buyer picks another. Once shown it doesn't
 * change by itself, unless it was deleted.
 */
export function useDeliveryAddress(isParcel: boolean) {
  const [{ deliveryAddress }] = useScreenParams(SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE);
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
  // Only the service knows which one was last used. If it doesn't respond, the stored list is used.
  const isLoading = !list.isLoaded && !list.failure;
  const address = known.find(({ id }) => sameId(id, chosen)) ?? (isLoading ? undefined : known[0]);

  useEffect(() => {
    if (!isLoading) setChosen(address?.id);
  }, [isLoading, address?.id]);
  useParamsOnce(SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE, ['deliveryAddress'], (passed) => {
    picked = passed.deliveryAddress?.id;
    setChosen(picked);
  });
  return { address, isLoading };
}
