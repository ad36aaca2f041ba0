import { useEffect, useState } from 'react';
import { PAGE_SIZE } from '@/api/paging';
import { SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';

/**
 * Where the parcel goes: the address used last, until the buyer picks another one. What is shown
 * stays, whatever the service answers later, unless it was deleted.
 */
export function useDeliveryAddress(isParcel: boolean) {
  const [{ deliveryAddress }, setParams] = useScreenParams(SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE);
  const { AuthStore, UserStore } = useStore();
  const [chosen, setChosen] = useState(deliveryAddress?.id);
  const known = UserStore.myDeliveryAddressList;
  const address = known.find(({ id }) => sameId(id, chosen)) ?? known[0];

  useEffect(() => setChosen(address?.id), [address?.id]);
  useEffect(() => {
    if (!deliveryAddress) return;
    setChosen(deliveryAddress.id);
    setParams({ deliveryAddress: undefined });
  }, [deliveryAddress, setParams]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once
  useEffect(() => {
    if (!isParcel) return;
    const query = { page_size: PAGE_SIZE };
    // A load that is under way already does as well.
    UserStore.getAccountsUsersUseridDeliveryAddressAsync(AuthStore.userInfo?.id ?? -1, query).catch(
      () => undefined,
    );
    return () => UserStore.requestMyDeliveryAddressAsyncCancel();
  }, []);
  return { address, isLoading: UserStore.isLoadingMyDeliveryAddress };
}
