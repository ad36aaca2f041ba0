import { expect, it } from 'vitest';
import { testEachField } from '../../../../test/testEachField';
import { type AccountForm, accountBody, canSaveAccount, startAccount } from './accountForm';

const original = {
  id: 1,
  bank_account_holder: '김산들',
  bank_account_number: '1234567',
  bank_code: '004',
  bank_name: 'KB',
  bank_account_status: 1,
  is_default: true,
};

testEachField<AccountForm>({
  opened: startAccount(original),
  others: {
    holder: '김들',
    number: '7654321',
    bank: { code: '088', name: '신한은행' },
    isDefault: false,
  },
  request: accountBody,
  hasChanged: (form) => canSaveAccount(form, original),
});

it.each<[string, Partial<AccountForm>, boolean]>([
  ['nothing else', {}, false],
  ['the same bank from the list', { bank: { code: '004', name: '국민은행' } }, false],
  ['another bank', { bank: { code: '088', name: '신한은행' } }, true],
  ['a blank behind the holder', { holder: '김산들 ' }, true],
  ['another default', { isDefault: false }, true],
  ['no number', { number: '' }, false],
])('an account is saved again with %s: %s', (_, changes, can) => {
  expect(canSaveAccount({ ...startAccount(original), ...changes }, original)).toBe(can);
});
