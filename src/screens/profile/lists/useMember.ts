import { useEffect, useState } from 'react';
import { getAccountsUsersUserid } from '@/api/accounts';
import type { UserInfo } from '@/api/types';
import { failureToast } from '@/components/toast/failureToast';
import { useToast } from '@/components/toast/ToastMessage';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';

/** Whose lists a screen shows: the user, who stands in the store, or somebody else. */
export function useMember(userId?: number) {
  const { AuthStore } = useStore();
  const toast = useToast();
  const requests = useRequest('getAccountsUsersUserid');
  const [other, setOther] = useState<UserInfo>();
  const reload = useEvent(() => {
    if (userId === undefined) return;
    requests
      .run((config) => getAccountsUsersUserid(userId, config), {
        isForced: true,
        apply: ({ data }) => setOther(data),
      })
      .catch((error) => failureToast(toast, error));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: somebody else is another member
  useEffect(() => reload(), [userId]);
  return { member: userId === undefined ? AuthStore.userInfo : other, reload };
}
