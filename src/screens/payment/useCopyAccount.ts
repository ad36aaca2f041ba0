import { useToast } from '@/components/toast/ToastMessage';
import { copyText } from '@/platform/clipboard';

/** Copies the number of the account that a buyer has to pay into, and says so. */
export function useCopyAccount() {
  const toast = useToast();
  return async (account = '') => {
    const isCopied = await copyText(account).then(
      () => true,
      () => false,
    );
    toast.show(isCopied ? 'bankAccountCopied' : 'errorFailed');
  };
}
