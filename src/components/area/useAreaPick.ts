import { useRef } from 'react';
import { errorStatus, isOutcomeUnknown } from '@/api/errors';
import { MAX_LENGTH_INTEREST_LOCATION } from '@/foundation/config';
import type { Area } from '@/records';
import { type Answer, enqueueRequest } from '@/stores/requests';
import { useStore } from '@/stores/root';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Whether the area was added now, was the user's already, or had been added on another phone. */
export type PickOutcome = 'changed' | 'unchanged' | 'addedElsewhere';

/**
 * Makes an area the user's activity area or an interest area. Resolves with nothing if that fails.
 */
export function useAreaPick(isInterest: boolean) {
  const { AuthStore } = useStore();
  const toast = useToast();
  const isInterestArea = ({ id }: Area) =>
    Boolean(AuthStore.userInfo?.interest_area?.some((area) => area.id === id));

  const add = async (area: Area): Promise<Answer> => {
    // The number of areas is limited, and a quick second choice corrects the first: the surplus one
    // is removed.
    const surplus =
      AuthStore.userInfo?.interest_area?.slice(MAX_LENGTH_INTEREST_LOCATION - 1) ?? [];
    for (const { id } of surplus) {
      await enqueueRequest(() => AuthStore.deleteUsersAddLikeAreaAsync({ area_id: id })).answer;
    }
    return enqueueRequest(() => AuthStore.postUsersAddLikeAreaAsync(area)).answer;
  };

  const last = useRef<Promise<unknown>>(undefined);
  const pick = async (area: Area): Promise<PickOutcome | undefined> => {
    // The previous choice may still be in flight.
    await last.current;
    if (isInterest && isInterestArea(area)) return 'unchanged';
    try {
      const response = await (isInterest
        ? add(area)
        : enqueueRequest(() => AuthStore.postUsersSetAreaAsync(area)).answer);
      return response?.status === 200 ? 'changed' : undefined;
    } catch (error) {
      // The service may know the area already although this phone doesn't: from another phone, or
      // because a response was lost.
      if (isInterest && (errorStatus(error) === 400 || isOutcomeUnknown(error))) {
        await AuthStore.renewUserInfo().catch(() => undefined);
        if (isInterestArea(area)) return 'addedElsewhere';
      }
      failureToast(toast, error);
      return undefined;
    }
  };
  return async (area: Area): Promise<PickOutcome | undefined> => {
    const mine = pick(area);
    last.current = mine;
    const outcome = await mine;
    // A later choice has replaced this one.
    return last.current === mine ? outcome : undefined;
  };
}
