import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { PAGE_SIZE } from '@/api/paging';
import type { DeliveryAddressRecord } from '@/api/types';
import { SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';

/**
 * Where the parcel goes: the address used last, until the buyer picks another one. One that was
 * edited or deleted meanwhile is shown as it is now, or replaced.
 */
export function useDeliveryAddress(isParcel: boolean): DeliveryAddressRecord | undefined {
  const [{ deliveryAddress }, setParams] = useScreenParams(SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE);
  const { AuthStore, UserStore } = useStore();
  const [address, setAddress] = useState<DeliveryAddressRecord>();

  const refresh = useEvent(() =>
    setAddress((last) => {
      const known = UserStore.myDeliveryAddressList;
      return known.find(({ id }) => sameId(id, last?.id)) ?? known[0];
    }),
  );
  useFocusEffect(
    useCallback(() => {
      refresh();
    }, []),
  );
  useEffect(() => {
    if (!deliveryAddress) return;
    setAddress(deliveryAddress);
    setParams({ deliveryAddress: null });
  }, [deliveryAddress, setParams]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: once
  useEffect(() => {
    if (!isParcel) return;
    const query = { page_size: PAGE_SIZE };
    UserStore.getAccountsUsersUseridDeliveryAddressAsync(AuthStore.userInfo?.id ?? -1, query)
      .then((response) => response?.status === 200 && refresh())
      .catch(() => undefined);
    return () => UserStore.requestMyDeliveryAddressAsyncCancel();
  }, []);
  return address;
}
