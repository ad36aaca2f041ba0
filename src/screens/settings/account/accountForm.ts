import { removeSpace } from '@/foundation/text';
import type { BankAccountBody, BankAccountRecord, CodeName } from '@/records';

export type AccountForm = {
  holder: string;
  number: string;
  bank?: CodeName;
  isDefault: boolean;
};

export const startAccount = (original?: BankAccountRecord): Omit<AccountForm, 'isDefault'> => ({
  holder: original?.bank_account_holder ?? '',
  number: original?.bank_account_number ?? '',
  bank: original && { code: original.bank_code, name: original.bank_name ?? '' },
});

/** With one account there is no other that could be the default in its place. */
export const canChangeDefault = (heldCount: number, isEdit: boolean) =>
  heldCount > (isEdit ? 1 : 0);

export const accountBody = ({ holder, number, bank, isDefault }: AccountForm): BankAccountBody => ({
  bank_account_holder: holder.trim(),
  bank_account_number: number,
  bank_code: bank?.code ?? '',
  is_default: isDefault,
});

export function canSaveAccount(form: AccountForm, original?: BankAccountRecord): boolean {
  const { holder, number, bank, isDefault } = form;
  const isWhole = removeSpace(holder) !== '' && number !== '' && bank !== undefined;
  if (!isWhole || !original) return isWhole;
  return (
    isDefault !== original.is_default ||
    holder !== original.bank_account_holder ||
    bank.code !== original.bank_code ||
    number !== original.bank_account_number
  );
}
