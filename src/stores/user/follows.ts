import { deleteAccountsUsersUseridFollow, postAccountsUsersUseridFollow } from '@/api/accounts';
import type { FollowStatus } from '@/api/types';
import { trackEvent } from '@/foundation/tracking/tracking';
import { counted } from '../merge';
import { type Answer, requestFamily } from '../requests';
import { sisters } from '../sisters';
import { OwnLists } from './ownLists';

/** 0 nobody follows, 1 I do, 2 the other does, 3 both. */
export const afterFollow = (status: FollowStatus = 0): FollowStatus => (status === 0 ? 1 : 3);
export const afterUnfollow = (status: FollowStatus = 0): FollowStatus => (status === 1 ? 0 : 2);
export const isFollowed = (status?: FollowStatus) => status === 1 || status === 3;

export const Follows = OwnLists.props({ isLoadingFollow: false }).actions((self) => {
  const follows = requestFamily(self, 'isLoadingFollow');

  const change = (userId: number, by: number, next: typeof afterFollow): (() => void)[] => [
    () =>
      sisters(self).AuthStore.changeUserInfo((user) => ({
        followings_count: counted(user.followings_count, by),
      })),
    () =>
      self.changeFollowStatus(userId, (user) => ({
        ...user,
        follow_status: next(user.follow_status),
      })),
  ];

  return {
    postAccountsUsersUseridFollowAsync: (userId: number, place: string): Answer =>
      follows.run((config) => postAccountsUsersUseridFollow(userId, config), {
        afterwards: [
          ...change(userId, 1, afterFollow),
          () => trackEvent('follow', { place, target_id: userId }),
        ],
      }),
    deleteAccountsUsersUseridFollowAsync: (userId: number, _place?: string): Answer =>
      follows.run((config) => deleteAccountsUsersUseridFollow(userId, config), {
        afterwards: change(userId, -1, afterUnfollow),
      }),
    accountsUsersUseridFollowAsyncCancel: () => follows.cancel(),
  };
});
