import type { FollowStatus } from '@/records';
import { afterFollow, afterUnfollow, isFollowed } from '@/stores/following';
import { useStore } from '@/stores/root';
import { type FailureTexts, failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

export type Followed = { id?: number; follow_status?: FollowStatus };

type FollowOptions = {
  /** Where it is offered, for what is reported. */
  place: string;
  /** Hears what has become of the two, and whether there is a follower more or less. */
  onChange?: (status: FollowStatus, by: 1 | -1) => void;
  texts?: FailureTexts;
};

/** Whether the user follows somebody, and the way to follow or no longer. */
export function useFollow(
  { id = -1, follow_status }: Followed,
  { place, onChange, texts }: FollowOptions,
) {
  const { UserStore } = useStore();
  const toast = useToast();
  const isOn = isFollowed(follow_status);

  const toggle = async () => {
    const request = isOn
      ? UserStore.deleteAccountsUsersUseridFollowAsync(id, place)
      : UserStore.postAccountsUsersUseridFollowAsync(id, place);
    try {
      if ((await request)?.status !== 200) return;
      const next = isOn ? afterUnfollow : afterFollow;
      onChange?.(next(follow_status), isOn ? -1 : 1);
    } catch (error) {
      failureToast(toast, error, texts);
    }
  };
  return { isOn, toggle };
}
