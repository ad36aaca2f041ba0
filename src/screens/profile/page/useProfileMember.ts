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
import { useRecordEventsWhenFocused } from '@/ui/list/useRecordEventsWhenFocused';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

const texts = { refused: 'errorAccessFail', gone: 'errorNotfoundAccount' } as const;

/**
 * The profile's member: the user's own record from the store, or another member's, reloaded
 * whenever the page gets the focus.
 */
export function useProfileMember(profileId: number, isMine: boolean) {
  const { AuthStore } = useStore();
  const [other, startLoad] = useRecord<'person', UserInfo>('person');
  const [failure, setFailure] = useState<unknown>();
  const [isRefreshing, setIsRefreshing] = useState(false);
  const requests = useRequest('getAccountsUsersUserid');
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const member = isMine ? AuthStore.userInfo : other;

  const loadOther = useEvent(async (isByUser = false) => {
    setFailure(undefined);
    const setOther = startLoad();
    try {
      const answer = await requests.run((config) => getAccountsUsersUserid(profileId, config), {
        isForced: true,
      });
      if (answer?.status === 200) setOther(answer.data.data || undefined);
    } catch (error) {
      if (isCanceled(error)) return;
      const status = errorStatus(error);
      if (status || isByUser) failureToast(toast, error, texts);
      // Keep showing the loaded record, unless the member no longer exists.
      if (isForbiddenOrMissing(error) || (status && !other)) leaveThis();
      else setFailure(error);
    }
  });
  useFocusEffect(
    useCallback(() => {
      if (!isMine) loadOther();
    }, [isMine]),
  );

  const reloadCounts = useEvent(() => {
    if (isMine) AuthStore.renewUserInfo().catch(() => undefined);
  });
  // The record was loaded at the start of the app and may have changed on another phone.
  useEffect(() => reloadCounts(), []);
  useAppForeground(reloadCounts);
  // New or removed records change the counters.
  useRecordEventsWhenFocused(
    (notify) => ({ created: notify, postRemoved: notify, crewRemoved: notify }),
    reloadCounts,
    true,
  );

  const isRunning = useRef(false);
  const refresh = async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsRefreshing(true);
    if (isMine) {
      await AuthStore.renewUserInfo().catch((error) => failureToast(toast, error, texts));
    } else await loadOther(true);
    isRunning.current = false;
    setIsRefreshing(false);
  };

  return {
    member,
    /** Set if nothing can be shown because the last request has failed. */
    failure: member ? undefined : failure,
    isRefreshing,
    refresh,
    retry: () => loadOther(),
  };
}
