import { useStore } from '@/stores/root';

/** What one side of a trade can give as the reason to cancel it. */
export function useCancelReasons(isSeller = false) {
  const { DataStore } = useStore();
  return isSeller
    ? DataStore.paymentCancelReasonSellerList
    : DataStore.paymentCancelReasonBuyerList;
}
