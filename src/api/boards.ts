import type {
  Comment,
  CommentBody,
  CursorPage,
  FeedData,
  FeedLocation,
  FollowUser,
  PostBody,
} from '@/records';
import { get, type Id, post, postIdempotent, remove, sendForm } from './endpoint';
import * as paths from './paths';
import { retryWrite } from './retry';

type ByPost = [boardId: Id];
type ByComment = [boardId: Id, commentId: Id];

export const getBoards = get<CursorPage<FeedData>>(paths.API_PATH_BOARDS);
export const postBoards = sendForm<PostBody, FeedData>('post', paths.API_PATH_BOARDS);
export const getBoardsBoardid = get<FeedData, ByPost>(paths.API_PATH_BOARDS_BOARDID);
export const putBoardsBoardid = sendForm<PostBody, FeedData, ByPost>(
  'put',
  paths.API_PATH_BOARDS_BOARDID,
);
export const deleteBoardsBoardid = remove<ByPost>(paths.API_PATH_BOARDS_BOARDID);
export const postBoardsBoardidLike = postIdempotent<ByPost>(
  paths.API_PATH_BOARDS_BOARDID_LIKE,
  201,
);
export const deleteBoardsBoardidLike = remove<ByPost>(paths.API_PATH_BOARDS_BOARDID_LIKE);
export const getBoardsBoardidLikedUsers = get<CursorPage<FollowUser>, ByPost>(
  paths.API_PATH_BOARDS_BOARDID_LIKED_USERS,
);
export const postBoardsBoardidInterest = postIdempotent<ByPost>(
  paths.API_PATH_BOARDS_BOARDID_INTEREST,
  201,
);
export const deleteBoardsBoardidInterest = remove<ByPost>(paths.API_PATH_BOARDS_BOARDID_INTEREST);
export const postBoardsBoardidBlock = postIdempotent<ByPost>(
  paths.API_PATH_BOARDS_BOARDID_BLOCK,
  201,
);
export const deleteBoardsBoardidBlock = remove<ByPost>(paths.API_PATH_BOARDS_BOARDID_BLOCK);
export const postBoardsBoardidReport = retryWrite(
  post<{ report_template_id: number }, unknown, ByPost>(paths.API_PATH_BOARDS_BOARDID_REPORT),
);
export const getBoardLocations = get<CursorPage<FeedLocation>>(paths.API_PATH_BOARD_LOCATIONS);

// Comments.

export const getBoardsBoardidComments = get<CursorPage<Comment>, ByPost>(
  paths.API_PATH_BOARDS_BOARDID_COMMENTS,
);
export const postBoardsBoardidComments = post<CommentBody, Comment, ByPost>(
  paths.API_PATH_BOARDS_BOARDID_COMMENTS,
);
export const getBoardsBoardidCommentsCommentid = get<Comment, ByComment>(
  paths.API_PATH_BOARDS_BOARDID_COMMENTS_COMMENTID,
);
export const deleteBoardsBoardidCommentsCommentid = remove<ByComment>(
  paths.API_PATH_BOARDS_BOARDID_COMMENTS_COMMENTID,
);
export const postBoardsBoardidCommentsCommentidLike = postIdempotent<ByComment>(
  paths.API_PATH_BOARDS_BOARDID_COMMENTS_COMMENTID_LIKE,
  201,
);
export const deleteBoardsBoardidCommentsCommentidLike = remove<ByComment>(
  paths.API_PATH_BOARDS_BOARDID_COMMENTS_COMMENTID_LIKE,
);
export const postBoardsBoardidCommentsCommentidReport = retryWrite(
  post<{ report_template_id: number }, unknown, ByComment>(
    paths.API_PATH_BOARDS_BOARDID_COMMENTS_COMMENTID_REPORT,
  ),
);
