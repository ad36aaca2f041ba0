import {
  SCREEN_MODAL_BANK_ACCOUNT_ADD,
  SCREEN_SETTING_PHONE_AUTHENTICATION,
} from '@/foundation/routes';
import type { UserInfo } from '@/records';
import { push } from './moves';

/** Opens the form for a bank account. Users who haven't verified their identity do that first. */
export function openAccountForm(
  user: Pick<UserInfo, 'is_verified'> | undefined,
  params?: { isAddBankAccountAndSellApprove: boolean },
): void {
  if (user?.is_verified) push(SCREEN_MODAL_BANK_ACCOUNT_ADD, params);
  else push(SCREEN_SETTING_PHONE_AUTHENTICATION, params);
}
