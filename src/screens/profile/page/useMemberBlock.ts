import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { getAccountsUsersUseridBlockUsers } from '@/api/accounts';
import { PAGE_SIZE } from '@/api/paging';
import { useBlock } from '@/components/user/useBlock';
import { sameId } from '@/foundation/sameId';
import { useEvent } from '@/foundation/useEvent';
import { tellOpened } from '@/navigation/quickTaps';
import { log } from '@/platform/log';
import type { UserInfo } from '@/records';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';

/** Whether the user has blocked whose page it is, and the way to change that. */
export function useMemberBlock(profileId: number, isMine: boolean, member?: UserInfo) {
  const { AuthStore } = useStore();
  const requests = useRequest('getAccountsUsersUseridBlockUsers');
  const change = useBlock('postAccountsUsersUseridBlock');
  const [isBlocked, setIsBlocked] = useState(false);

  const show = (isNowBlocked: boolean) => {
    // The button under the finger means something else then.
    if (isNowBlocked !== isBlocked) tellOpened();
    setIsBlocked(isNowBlocked);
  };
  // Their record doesn't tell.
  const look = useEvent(async () => {
    const params = { page_size: PAGE_SIZE };
    const answer = await requests
      .run(
        (config) =>
          getAccountsUsersUseridBlockUsers(AuthStore.userInfo?.id ?? -1, { ...config, params }),
        { isForced: true },
      )
      .catch((error) => log('The blocked users did not load', error));
    if (answer?.status === 200)
      show(answer.data.data.results.some(({ id }) => sameId(id, profileId)));
  });
  useFocusEffect(
    useCallback(() => {
      if (!isMine) look();
    }, [isMine]),
  );

  const toggle = async () => {
    if (!member || !(await change(member, isBlocked))) return;
    // An answer on its way may tell how it was before.
    requests.cancel();
    show(!isBlocked);
  };
  return { isBlocked, toggle };
}

export type MemberBlock = ReturnType<typeof useMemberBlock>;
