import { getAccountsUsersUseridBoards } from '@/api/accounts';
import { deleteBoardsBoardid, postBoards, putBoardsBoardid } from '@/api/boards';
import {
  deleteCrewsCrewidBoardsBoardid,
  getCrewsCrewidBoards,
  postCrewsCrewidBoards,
  putCrewsCrewidBoardsBoardid,
} from '@/api/crews';
import type { FormArguments } from '@/api/endpoint';
import type { FeedData, PostBody } from '@/records';
import { inCrew, isCrewPost } from '@/stores/merge';
import { resultsOf } from '@/stores/paged';
import { NONE } from './postForm';
import type { Visibility } from './visibility/visibility';

type Arguments = FormArguments<PostBody>;

/**
 * The endpoints for the post: those of the community or of its crew, where it has another number.
 */
export function targetOf({ isCrewFeed, crewData }: Visibility) {
  const crewId = crewData?.id ?? NONE;
  if (!isCrewFeed) {
    return {
      crewId: undefined,
      create: postBoards,
      edit: putBoardsBoardid,
      remove: (postId: number) => deleteBoardsBoardid(postId),
      /** Loads the member's latest posts. */
      latest: async (userId: number) => {
        const { data } = await getAccountsUsersUseridBoards(userId);
        return resultsOf(data).filter((post) => !isCrewPost(post));
      },
      withIds: (post: FeedData) => post,
    };
  }
  return {
    crewId,
    create: (...rest: Arguments) => postCrewsCrewidBoards(crewId, ...rest),
    edit: (postId: number, ...rest: Arguments) =>
      putCrewsCrewidBoardsBoardid(crewId, postId, ...rest),
    remove: (postId: number) => deleteCrewsCrewidBoardsBoardid(crewId, postId),
    latest: async (userId: number) => {
      const { data } = await getCrewsCrewidBoards(crewId);
      return resultsOf(data).filter(({ writer }) => writer?.id === userId);
    },
    withIds: (post: FeedData) => inCrew(post, crewId, post.id),
  };
}

export type PostTarget = ReturnType<typeof targetOf>;
