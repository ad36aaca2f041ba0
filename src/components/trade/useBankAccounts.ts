import { useEffect } from 'react';
import { PAGE_SIZE } from '@/api/paging';
import { useStore } from '@/stores/root';

/**
 * The user's bank accounts. They are reloaded, because another phone may have changed them.
 * Unverified users can't have any.
 */
export function useBankAccounts() {
  const { AuthStore, UserStore } = useStore();
  useEffect(() => {
    if (!AuthStore.userInfo?.is_verified) return;
    UserStore.getPaymentsBankAccountsAsync({ page_size: PAGE_SIZE }).catch(() => undefined);
  }, [AuthStore, UserStore]);
  return UserStore.myBankAccountList;
}
