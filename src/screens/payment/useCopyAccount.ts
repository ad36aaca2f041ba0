import { copyText } from '@/platform/clipboard';
import { useToast } from '@/ui/toast/ToastMessage';

/** Copies the number of a virtual account and shows the toast. */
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
