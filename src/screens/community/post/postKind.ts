import type { ApiResponse, RequestConfig } from '@/api/client';
import type { Comment, CommentBody, CrewData, CursorPage, FeedData, FollowUser } from '@/records';
import type { Answer } from '@/stores/requests';
import type { useStore } from '@/stores/root';

type Config = Pick<RequestConfig, 'cancelToken' | 'params'>;
type Read<Data> = (config: Config) => Promise<ApiResponse<Data>>;
type CommentType = { type: 'comment' | 'recomment' };
type Stores = ReturnType<typeof useStore>;

/** Everything that differs between community posts and crew posts, which share the same page. */
export type PostKind = {
  postId: number;
  crewId?: number;
  /** Part of the requests' names in the log: `get…`, `post…Comments`. */
  endpoints: 'BoardsBoardid' | 'CrewsCrewidBoardsBoardid';

  /** The record with the ids by which all lists identify the post. */
  withIds: (post: Partial<FeedData>) => FeedData;
  read: Read<FeedData>;
  readLikedUsers: Read<CursorPage<FollowUser>>;
  readComments: Read<CursorPage<Comment>>;
  readComment: (id: number) => Read<Comment>;
  writeComment: (body: CommentBody) => Read<Comment>;
  removeComment: (id: number) => Read<unknown>;
  markComment: (id: number, isLiked: boolean) => Read<unknown>;
  /** Status codes for a changed like. */
  likeStatuses: readonly number[];

  remove: (stores: Stores, post: FeedData) => Promise<Answer>;
  openReport: (post: FeedData, crew?: Partial<CrewData>) => void;
  /** Additional route parameters for the edit form. */
  formParams: (crew?: Partial<CrewData>) => object;
  shareText: string;
  /** Path of the post's web page. */
  path: string;

  reportView: (post: FeedData, place?: string) => void;
  reportExit: (category?: string) => void;
  reportComment: (comment: CommentType & { id: number; imageId?: number }, post?: FeedData) => void;
  reportCommentLike: (comment: CommentType & { id: number }) => void;
};
