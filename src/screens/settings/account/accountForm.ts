import { removeSpace } from '@/foundation/text';
import type { BankAccountBody, BankAccountRecord, CodeName } from '@/records';
import { hasChanges } from '@/ui/form/hasChanges';

export type AccountForm = {
  holder: string;
  number: string;
  bank?: CodeName;
  isDefault: boolean;
};

export const startAccount = (original?: BankAccountRecord): AccountForm => ({
  holder: original?.bank_account_holder ?? '',
  number: original?.bank_account_number ?? '',
  bank: original && { code: original.bank_code, name: original.bank_name ?? '' },
  isDefault: Boolean(original?.is_default),
});

/** With a single account, no other can become the default. */
export const canChangeDefault = (accountCount: number, isEdit: boolean) =>
  accountCount > (isEdit ? 1 : 0);

export const accountBody = ({ holder, number, bank, isDefault }: AccountForm): BankAccountBody => ({
  bank_account_holder: holder.trim(),
  bank_account_number: number,
  bank_code: bank?.code ?? '',
  is_default: isDefault,
});

/** Uses the untrimmed name, since typed blanks count as unsaved input. */
const sent = (form: AccountForm) => ({ ...accountBody(form), bank_account_holder: form.holder });

export function canSaveAccount(form: AccountForm, original?: BankAccountRecord): boolean {
  const { holder, number, bank } = form;
  const isWhole = removeSpace(holder) !== '' && number !== '' && bank !== undefined;
  return isWhole && (!original || hasChanges(form, startAccount(original), sent));
}
