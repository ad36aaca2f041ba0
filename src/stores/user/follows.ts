import { deleteAccountsUsersUseridFollow, postAccountsUsersUseridFollow } from '@/api/accounts';
import { trackEvent } from '@/foundation/tracking/tracking';
import { countOwn } from '../countOwn';
import { publish, publishCreated } from '../recordEvents';
import { type Answer, requestFamily } from '../requests';
import { rootOf, runIsolated } from '../rootOf';
import { OwnListRequests } from './ownListRequests';

export const Follows = OwnListRequests.props({ isLoadingFollow: false }).actions((self) => {
  const follows = requestFamily(self, 'isLoadingFollow');

  const change = (userId: number, isOn: boolean, ...more: (() => void)[]) => {
    const { prepare, count } = countOwn(self, 'followings_count', isOn);
    const notify = () => publish(self, ({ followed }) => followed?.(userId, isOn));
    return { prepare, afterwards: [count, notify, ...more] };
  };

  return {
    /**
     * Updates the stores after the user has blocked a member. That ends follows in both directions,
     * so the counters are reloaded.
     */
    onUserBlocked: (userId: number): void =>
      runIsolated(
        () => publish(self, ({ blocked }) => blocked?.(userId)),
        () => rootOf(self).AuthStore.renewUserInfo(),
      ),
    /** Updates the stores after an unblock: that member's records belong in the lists again. */
    onUserUnblocked: (): void =>
      runIsolated(
        () => publishCreated(self, 'product'),
        () => publishCreated(self, 'post'),
      ),
    postAccountsUsersUseridFollowAsync: (userId: number, place: string): Promise<Answer> =>
      follows.run(
        (config) => postAccountsUsersUseridFollow(userId, config),
        change(userId, true, () => trackEvent('follow', { place, target_id: userId })),
      ),
    deleteAccountsUsersUseridFollowAsync: (userId: number, _place?: string): Promise<Answer> =>
      follows.run(
        (config) => deleteAccountsUsersUseridFollow(userId, config),
        change(userId, false),
      ),
    accountsUsersUseridFollowAsyncCancel: () => follows.cancel(),
  };
});
