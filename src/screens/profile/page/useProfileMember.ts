import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { getAccountsUsersUserid } from '@/api/accounts';
import { errorStatus, isCanceled, isForbiddenOrMissing } from '@/api/errors';
import { useEvent } from '@/foundation/useEvent';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { UserInfo } from '@/records';
import { useStore } from '@/stores/root';
import { useAppForeground } from '@/stores/useAppForeground';
import { useRecord } from '@/stores/useRecord';
import { useRequest } from '@/stores/useRequest';
import { useNewsWhenSeen } from '@/ui/list/useNewsWhenSeen';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

const texts = { refused: 'errorAccessFail', gone: 'errorNotfoundAccount' } as const;

/**
 * Whose page it is: the user's own record, which is always current, or somebody else's, as it is each
 * time that the page comes to the front.
 */
export function useProfileMember(profileId: number, isMine: boolean) {
  const { AuthStore } = useStore();
  const [other, ask] = useRecord<'person', UserInfo>('person');
  const [failure, setFailure] = useState<unknown>();
  const [isRefreshing, setIsRefreshing] = useState(false);
  const requests = useRequest('getAccountsUsersUserid');
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const member = isMine ? AuthStore.userInfo : other;

  const loadOther = useEvent(async (isAsked = false) => {
    setFailure(undefined);
    const setOther = ask();
    try {
      const answer = await requests.run((config) => getAccountsUsersUserid(profileId, config), {
        isForced: true,
      });
      if (answer?.status === 200) setOther(answer.data.data || undefined);
    } catch (error) {
      if (isCanceled(error)) return;
      const status = errorStatus(error);
      if (status || isAsked) failureToast(toast, error, texts);
      // Whoever is shown stays, unless there is nobody any more.
      if (isForbiddenOrMissing(error) || (status && !other)) leaveThis();
      else setFailure(error);
    }
  });
  useFocusEffect(
    useCallback(() => {
      if (!isMine) loadOther();
    }, [isMine]),
  );

  const countAnew = useEvent(() => {
    if (isMine) AuthStore.renewUserInfo().catch(() => undefined);
  });
  // The user was loaded when the app started, and may have another phone.
  useEffect(() => countAnew(), []);
  useAppForeground(countAnew);
  // The numbers count what was just recorded, bought or removed.
  useNewsWhenSeen(
    (note) => ({ created: note, postRemoved: note, crewRemoved: note }),
    countAnew,
    true,
  );

  const isUnderWay = useRef(false);
  const refresh = async () => {
    if (isUnderWay.current) return;
    isUnderWay.current = true;
    setIsRefreshing(true);
    if (isMine) {
      await AuthStore.renewUserInfo().catch((error) => failureToast(toast, error, texts));
    } else await loadOther(true);
    isUnderWay.current = false;
    setIsRefreshing(false);
  };

  return {
    member,
    /** Nobody is shown, because the last try has failed. */
    failure: member ? undefined : failure,
    isRefreshing,
    refresh,
    retry: () => loadOther(),
  };
}
