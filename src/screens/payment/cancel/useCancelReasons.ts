import { useStore } from '@/stores/root';

/** The reasons that a buyer or seller can choose for a cancellation. */
export function useCancelReasons(isSeller = false) {
  const { DataStore } = useStore();
  return isSeller
    ? DataStore.paymentCancelReasonSellerList
    : DataStore.paymentCancelReasonBuyerList;
}
