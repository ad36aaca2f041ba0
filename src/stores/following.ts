import type { FollowStatus, FollowUser } from '@/records';
import { changeWhere, sameId } from './merge';

/** 0 nobody follows, 1 I do, 2 the other does, 3 both. */
export const afterFollow = (status: FollowStatus = 0): FollowStatus => (status === 0 ? 1 : 3);
export const afterUnfollow = (status: FollowStatus = 0): FollowStatus => (status === 1 ? 0 : 2);
export const isFollowed = (status?: FollowStatus) => status === 1 || status === 3;

/** Lays over a list that the user follows somebody, or no longer. It may know that already. */
export function followInList(
  list: readonly FollowUser[],
  userId: number,
  isOn: boolean,
): readonly FollowUser[] {
  return changeWhere(
    list,
    ({ id, follow_status }) => sameId(id, userId) && isFollowed(follow_status) !== isOn,
    (user) => ({
      ...user,
      follow_status: (isOn ? afterFollow : afterUnfollow)(user.follow_status),
    }),
  );
}
