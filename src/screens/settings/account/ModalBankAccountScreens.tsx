import {
  SCREEN_MODAL_BANK_ACCOUNT_ADD,
  SCREEN_MODAL_BANK_ACCOUNT_EDIT,
  SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL,
} from '@/foundation/routes';
import { returnResult } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { BankAccount } from './BankAccount';

/** Returns to the order from which the seller was sent here, and approves the sale. */
const approveSale = () => returnResult(SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL, { isApprove: true });

export function ModalBankAccountAddScreen() {
  const [{ isAddBankAccountAndSellApprove }] = useScreenParams(SCREEN_MODAL_BANK_ACCOUNT_ADD);
  return <BankAccount onAdded={isAddBankAccountAndSellApprove ? approveSale : undefined} />;
}

export function ModalBankAccountEditScreen() {
  const [{ bankAccountData }] = useScreenParams(SCREEN_MODAL_BANK_ACCOUNT_EDIT);
  return <BankAccount original={bankAccountData} />;
}
