import { useRef } from 'react';
import { errorStatus } from '@/api/errors';
import { MAX_LENGTH_INTEREST_LOCATION } from '@/foundation/config';
import type { Area } from '@/records';
import { type Answer, inTurn } from '@/stores/requests';
import { useStore } from '@/stores/root';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** How the area came to be the user's: just now, before, or before and on another phone. */
export type PickOutcome = 'changed' | 'held' | 'heldElsewhere';

/** Makes an area the user's own, or one of interest. Nothing comes back if it isn't. */
export function useAreaPick(isInterest: boolean) {
  const { AuthStore } = useStore();
  const toast = useToast();
  const isHeld = ({ id }: Area) =>
    Boolean(AuthStore.userInfo?.interest_area?.some((area) => area.id === id));

  const add = async (area: Area): Answer => {
    // There is room for so many: whoever corrects a tap means the last one.
    const surplus =
      AuthStore.userInfo?.interest_area?.slice(MAX_LENGTH_INTEREST_LOCATION - 1) ?? [];
    for (const { id } of surplus) {
      await inTurn(() => AuthStore.deleteUsersAddLikeAreaAsync({ area_id: id })).answer;
    }
    return inTurn(() => AuthStore.postUsersAddLikeAreaAsync(area)).answer;
  };

  const last = useRef<Promise<unknown>>(undefined);
  const pick = async (area: Area): Promise<PickOutcome | undefined> => {
    // The one that was pressed before may still be under way.
    await last.current;
    if (isInterest && isHeld(area)) return 'held';
    try {
      const response = await (isInterest
        ? add(area)
        : inTurn(() => AuthStore.postUsersSetAreaAsync(area)).answer);
      return response?.status === 200 ? 'changed' : undefined;
    } catch (error) {
      // The service may know the area already, and this phone not yet.
      if (isInterest && errorStatus(error) === 400) {
        await AuthStore.renewUserInfo().catch(() => undefined);
        if (isHeld(area)) return 'heldElsewhere';
      }
      failureToast(toast, error);
      return undefined;
    }
  };
  return async (area: Area): Promise<PickOutcome | undefined> => {
    const mine = pick(area);
    last.current = mine;
    const outcome = await mine;
    // Whoever has pressed another one since waits for that.
    return last.current === mine ? outcome : undefined;
  };
}
