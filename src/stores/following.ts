import type { FollowStatus, FollowUser } from '@/records';
import { changeWhere, counted, sameId } from './merge';

/** Members and sellers, whose follower counts have different names. */
export type Followed = {
  id: number;
  follow_status?: FollowStatus;
  followers_count?: number;
  follower_count?: number;
};

/** 0: neither follows the other; 1: the user follows; 2: the other member follows; 3: both. */
const afterFollow = (status: FollowStatus = 0): FollowStatus => (status === 0 ? 1 : 3);
const afterUnfollow = (status: FollowStatus = 0): FollowStatus => (status === 1 ? 0 : 2);
export const isFollowed = (status?: FollowStatus) => status === 1 || status === 3;

/** The person after a follow or unfollow. Safe to apply to a record that already includes it. */
export function withFollow<Person extends Followed>(person: Person, isOn: boolean): Person {
  const { follow_status, followers_count, follower_count } = person;
  if (isFollowed(follow_status) === isOn) return person;
  const by = isOn ? 1 : -1;
  return {
    ...person,
    follow_status: (isOn ? afterFollow : afterUnfollow)(follow_status),
    ...(followers_count !== undefined && { followers_count: counted(followers_count, by) }),
    ...(follower_count !== undefined && { follower_count: counted(follower_count, by) }),
  };
}

/** Applies `withFollow` to a person in a list. */
export const followInList = (
  list: readonly FollowUser[],
  userId: number,
  isOn: boolean,
): readonly FollowUser[] =>
  changeWhere(
    list,
    (user) => sameId(user.id, userId) && isFollowed(user.follow_status) !== isOn,
    (user) => withFollow(user, isOn),
  );
