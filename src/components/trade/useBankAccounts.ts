import { useEffect } from 'react';
import { PAGE_SIZE } from '@/api/paging';
import { useStore } from '@/stores/root';

/** The user's accounts, asked for when this phone knows of none. Nobody has any before being verified. */
export function useBankAccounts() {
  const { AuthStore, UserStore } = useStore();
  useEffect(() => {
    if (!AuthStore.userInfo?.is_verified || UserStore.myBankAccountList.length > 0) return;
    UserStore.getPaymentsBankAccountsAsync({ page_size: PAGE_SIZE }).catch(() => undefined);
  }, [AuthStore, UserStore]);
  return UserStore.myBankAccountList;
}
