import { useState } from 'react';
import type { BankAccountRecord } from '@/records';
import { BankAccount } from '@/screens/settings/account/BankAccount';
import { initializeStore } from '@/stores/root';

const account = (id: number, fields: Partial<BankAccountRecord>): BankAccountRecord => ({
  id,
  bank_code: '088',
  bank_name: '신한은행',
  bank_account_number: `00012345678${id}`,
  bank_account_holder: '산들바람',
  bank_account_status: 1,
  is_default: id === 1,
  ...fields,
});

/** The form for editing an account, which no screen opens. */
export function BankAccountPage() {
  const [accounts] = useState(() => {
    const held = [account(1, {}), account(2, { bank_code: '092', bank_name: '토스뱅크' })];
    initializeStore().UserStore.setMyBankAccountList(held);
    return held;
  });
  return <BankAccount original={accounts[1]} />;
}
