/*
 * Gives a list screen the record of its member and a way to renew it. The user's record stays in
 * the store and is renewed there, while another member's is requested and kept in local state.
 */
import { useEffect, useState } from 'react';
import { getAccountsUsersUserid } from '@/api/accounts';
import { errorStatus } from '@/api/errors';
import { useEvent } from '@/foundation/useEvent';
import type { UserInfo } from '@/records';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** The member whose lists a screen shows: the user, from the store, or another one. */
export function useListedMember(userId?: number) {
  const { AuthStore } = useStore();
  const toast = useToast();
  const requests = useRequest('getAccountsUsersUserid');
  const [other, setOther] = useState<UserInfo>();
  const reload = useEvent(() => {
    if (userId === undefined) {
      // If it fails, the stored record is shown.
      AuthStore.renewUserInfo().catch(() => undefined);
      return;
    }
    requests
      .run((config) => getAccountsUsersUserid(userId, config), {
        isForced: true,
        apply: ({ data }) => setOther(data),
      })
      .catch((error) => errorStatus(error) && failureToast(toast, error));
  });
  useEffect(() => reload(), []);
  // Another member is undefined until the first response, so callers have to render without one.
  // The user's record is read from the store during the render, so a caller must be an observer to
  // show a renewed one.
  return { member: userId === undefined ? AuthStore.userInfo : other, reload };
}
