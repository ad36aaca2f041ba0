import { errorStatus } from '@/api/errors';
import type { Area } from '@/records';
import { inTurn } from '@/stores/requests';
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

  return async (area: Area): Promise<PickOutcome | undefined> => {
    if (isInterest && isHeld(area)) return 'held';
    try {
      // The one that was pressed before may still be under way.
      const response = await inTurn(() =>
        isInterest
          ? AuthStore.postUsersAddLikeAreaAsync(area)
          : AuthStore.postUsersSetAreaAsync(area),
      ).answer;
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
}
