import type { ApiResponse, RequestConfig } from '@/api/client';
import type { Comment, CommentBody, CrewData, CursorPage, FeedData, FollowUser } from '@/records';
import type { Answer } from '@/stores/requests';
import type { useStore } from '@/stores/root';

type Config = Pick<RequestConfig, 'cancelToken' | 'params'>;
type Read<Data> = (config: Config) => Promise<ApiResponse<Data>>;
type CommentType = { type: 'comment' | 'recomment' };
type Stores = ReturnType<typeof useStore>;

/** Posts of the community and of crews share their page. This is all that parts them. */
export type PostKind = {
  postId: number;
  crewId?: number;
  /** What its endpoints are called, for the log: `get…`, `post…Comments`. */
  endpoints: 'BoardsBoardid' | 'CrewsCrewidBoardsBoardid';

  /** A record as every list knows the post, whatever the service or an opener gives. */
  named: (post: Partial<FeedData>) => FeedData;
  read: Read<FeedData>;
  readLikedUsers: Read<CursorPage<FollowUser>>;
  readComments: Read<CursorPage<Comment>>;
  readComment: (id: number) => Read<Comment>;
  writeComment: (body: CommentBody) => Read<Comment>;
  removeComment: (id: number) => Read<unknown>;
  markComment: (id: number, isLiked: boolean) => Read<unknown>;
  /** How the service says that a like was set or taken back. */
  markedBy: readonly number[];

  remove: (stores: Stores, post: FeedData) => Answer;
  openReport: (post: FeedData, crew?: Partial<CrewData>) => void;
  /** What the form for a change needs to know beside the post. */
  formParams: (crew?: Partial<CrewData>) => object;
  shareText: string;
  /** The post's page on the web. */
  path: string;

  reportView: (post: FeedData, place?: string) => void;
  reportExit: (category?: string) => void;
  reportComment: (comment: CommentType & { id: number; imageId?: number }, post?: FeedData) => void;
  reportCommentLike: (comment: CommentType & { id: number }) => void;
};
