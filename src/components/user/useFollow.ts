import { type Followed, isFollowed, withFollow } from '@/stores/following';
import { createOptimisticToggles, isAccepted } from '@/stores/optimisticToggles';
import { useStore } from '@/stores/root';
import { type FailureTexts, failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

const follows = createOptimisticToggles<number>();

/** The person to draw, in an `observer`, including a pending follow. */
export const shownPerson = <Person extends Followed>(person: Person): Person =>
  follows.over(person.id, person, withFollow);

type FollowOptions = {
  /** Name of the place in the statistics. */
  place: string;
  texts?: FailureTexts;
};

/**
 * Whether the user follows somebody, and the function that changes it. Lists and pages that hold
 * the person are updated.
 */
export function useFollow(person: Followed | undefined, { place, texts }: FollowOptions) {
  const { UserStore } = useStore();
  const toast = useToast();
  const isOn = person !== undefined && isFollowed(shownPerson(person).follow_status);

  const toggle = async () => {
    if (!person) return;
    const { id, follow_status } = person;
    const send = (willFollow: boolean) =>
      isAccepted(() =>
        willFollow
          ? UserStore.postAccountsUsersUseridFollowAsync(id, place)
          : UserStore.deleteAccountsUsersUseridFollowAsync(id, place),
      );
    await follows
      .toggle(id, isFollowed(follow_status), send)
      .catch((error) => failureToast(toast, error, texts));
  };
  return { isOn, toggle };
}
