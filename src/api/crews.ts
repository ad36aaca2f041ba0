import type {
  Comment,
  CommentBody,
  CrewAlbumItem,
  CrewBody,
  CrewChatBody,
  CrewChatRoom,
  CrewData,
  CrewLocation,
  CrewMember,
  CursorPage,
  FeedData,
  FollowUser,
  MembersBody,
  PostBody,
} from '@/records';
import type { RequestConfig } from './client';
import { get, type Id, post, postEmpty, postIdempotent, remove, sendForm } from './endpoint';
import * as paths from './paths';
import { retryWrite } from './retry';

/**
 * With `is_all` an invitation goes to everybody except `exclude_user_ids`. It is left out to invite
 * a single user.
 */
type InviteSuffix = '' | `?is_all=${boolean}`;

type ByCrew = [crewId: Id];
type ByPost = [crewId: Id, boardId: Id];
type ByComment = [crewId: Id, boardId: Id, commentId: Id];
type ByChat = [crewId: Id, crewChatId: Id];

// Crews and their members.

export const getCrews = get<CursorPage<CrewData>>(paths.API_PATH_CREWS);
export const postCrews = sendForm<CrewBody, CrewData>('post', paths.API_PATH_CREWS);
export const getCrewsCrewid = get<CrewData, ByCrew>(paths.API_PATH_CREWS_CREWID);
export const putCrewsCrewid = sendForm<CrewBody, CrewData, ByCrew>(
  'put',
  paths.API_PATH_CREWS_CREWID,
);
export const deleteCrewsCrewid = remove<ByCrew>(paths.API_PATH_CREWS_CREWID);
export const getCrewLocations = get<CursorPage<CrewLocation>>(paths.API_PATH_CREW_LOCATIONS);
export const postCrewsCrewidJoin = post<{ crew_policy_agreed: true }, unknown, ByCrew>(
  paths.API_PATH_CREWS_CREWID_JOIN,
);
export const postCrewsCrewidLeave = postEmpty<ByCrew>(paths.API_PATH_CREWS_CREWID_LEAVE);
export const postCrewsCrewidNotification = postIdempotent<ByCrew>(
  paths.API_PATH_CREWS_CREWID_NOTIFICATION,
);
export const deleteCrewsCrewidNotification = remove<ByCrew>(
  paths.API_PATH_CREWS_CREWID_NOTIFICATION,
);
export const getCrewsCrewidMembers = get<CursorPage<CrewMember>, ByCrew>(
  paths.API_PATH_CREWS_CREWID_MEMBERS,
);
export const getCrewsCrewidInvitableUsers = get<CursorPage<CrewMember>, ByCrew>(
  paths.API_PATH_CREWS_CREWID_INVITABLE_USERS,
);
export const postCrewsCrewidMembersInvite = (
  suffix: InviteSuffix,
  crewId: Id,
  body: MembersBody,
  config?: RequestConfig,
) =>
  post<MembersBody, unknown, ByCrew>(paths.API_PATH_CREWS_CREWID_MEMBERS_INVITE + suffix)(
    crewId,
    body,
    config,
  );
export const postCrewsCrewidMembersBan = retryWrite(
  post<MembersBody, unknown, ByCrew>(paths.API_PATH_CREWS_CREWID_MEMBERS_BAN),
);
export const postCrewsCrewidMembersBlock = retryWrite(
  post<MembersBody, unknown, ByCrew>(paths.API_PATH_CREWS_CREWID_MEMBERS_BLOCK),
);
export const deleteCrewsCrewidMembersBlock = remove<ByCrew, MembersBody>(
  paths.API_PATH_CREWS_CREWID_MEMBERS_BLOCK,
  200,
);
export const getCrewsCrewidBlockedMembers = get<CursorPage<CrewMember>, ByCrew>(
  paths.API_PATH_CREWS_CREWID_BLOCKED_MEMBERS,
);
export const getCrewsCrewidAlbums = get<CursorPage<CrewAlbumItem>, ByCrew>(
  paths.API_PATH_CREWS_CREWID_ALBUMS,
);

// Posts of a crew.

export const getCrewsCrewidBoards = get<CursorPage<FeedData>, ByCrew>(
  paths.API_PATH_CREWS_CREWID_BOARDS,
);
export const postCrewsCrewidBoards = sendForm<PostBody, FeedData, ByCrew>(
  'post',
  paths.API_PATH_CREWS_CREWID_BOARDS,
);
export const getCrewsCrewidBoardsBoardid = get<FeedData, ByPost>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID,
);
export const putCrewsCrewidBoardsBoardid = sendForm<PostBody, FeedData, ByPost>(
  'put',
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID,
);
export const deleteCrewsCrewidBoardsBoardid = remove<ByPost>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID,
);
export const postCrewsCrewidBoardsBoardidPin = postIdempotent<ByPost>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_PIN,
);
export const deleteCrewsCrewidBoardsBoardidPin = remove<ByPost>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_PIN,
  200,
);
export const postCrewsCrewidBoardsBoardidLike = postIdempotent<ByPost>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_LIKE,
);
export const deleteCrewsCrewidBoardsBoardidLike = remove<ByPost>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_LIKE,
  200,
);
export const getCrewsCrewidBoardsBoardidLikedUsers = get<CursorPage<FollowUser>, ByPost>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_LIKED_USERS,
);
export const postCrewsCrewidBoardsBoardidInterest = postIdempotent<ByPost>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_INTEREST,
);
export const deleteCrewsCrewidBoardsBoardidInterest = remove<ByPost>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_INTEREST,
  200,
);
export const postCrewsCrewidBoardsBoardidReport = retryWrite(
  post<{ report_template_id: number }, unknown, ByPost>(
    paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_REPORT,
  ),
);

// Their comments.

export const getCrewsCrewidBoardsBoardidComments = get<CursorPage<Comment>, ByPost>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_COMMENTS,
);
export const postCrewsCrewidBoardsBoardidComments = post<CommentBody, Comment, ByPost>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_COMMENTS,
);
export const getCrewsCrewidBoardsBoardidCommentsCommentid = get<Comment, ByComment>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_COMMENTS_COMMENTID,
);
export const deleteCrewsCrewidBoardsBoardidCommentsCommentid = remove<ByComment>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_COMMENTS_COMMENTID,
);
export const postCrewsCrewidBoardsBoardidCommentsCommentidLike = postIdempotent<ByComment>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_COMMENTS_COMMENTID_LIKE,
);
export const deleteCrewsCrewidBoardsBoardidCommentsCommentidLike = remove<ByComment>(
  paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_COMMENTS_COMMENTID_LIKE,
);
export const postCrewsCrewidBoardsBoardidCommentsCommentidReport = retryWrite(
  post<{ report_template_id: number }, unknown, ByComment>(
    paths.API_PATH_CREWS_CREWID_BOARDS_BOARDID_COMMENTS_COMMENTID_REPORT,
  ),
);

// Chat rooms of a crew.

export const getCrewsCrewidCrewchats = get<CursorPage<CrewChatRoom>, ByCrew>(
  paths.API_PATH_CREWS_CREWID_CREWCHATS,
);
export const postCrewsCrewidCrewchats = post<CrewChatBody, CrewChatRoom, ByCrew>(
  paths.API_PATH_CREWS_CREWID_CREWCHATS,
);
export const getCrewsCrewidCrewchatsCrewchatid = get<CrewChatRoom, ByChat>(
  paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID,
);
export const putCrewsCrewidCrewchatsCrewchatid = sendForm<CrewChatBody, unknown, ByChat>(
  'put',
  paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID,
);
export const deleteCrewsCrewidCrewchatsCrewchatid = remove<ByChat>(
  paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID,
);
export const postCrewsCrewidCrewchatsCrewchatidEnter = post<
  Record<string, never>,
  CrewChatRoom,
  ByChat
>(paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_ENTER);
export const postCrewsCrewidCrewchatsCrewchatidJoin = post<unknown, unknown, ByChat>(
  paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_JOIN,
);
export const postCrewsCrewidCrewchatsCrewchatidLeave = postEmpty<ByChat>(
  paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_LEAVE,
);
export const postCrewsCrewidCrewchatsCrewchatidNotification = postIdempotent<ByChat>(
  paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_NOTIFICATION,
);
export const deleteCrewsCrewidCrewchatsCrewchatidNotification = remove<ByChat>(
  paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_NOTIFICATION,
);
export const getCrewsCrewidCrewchatsCrewchatidMembers = get<CursorPage<CrewMember>, ByChat>(
  paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_MEMBERS,
);
export const getCrewsCrewidCrewchatsCrewchatidInvitableUsers = get<CursorPage<CrewMember>, ByChat>(
  paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_INVITABLE_USERS,
);
export const postCrewsCrewidCrewchatsCrewchatidMembersInvite = (
  suffix: InviteSuffix,
  crewId: Id,
  crewChatId: Id,
  body: MembersBody,
  config?: RequestConfig,
) =>
  post<MembersBody, unknown, ByChat>(
    paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_MEMBERS_INVITE + suffix,
  )(crewId, crewChatId, body, config);
export const postCrewsCrewidCrewchatsCrewchatidMembersBan = retryWrite(
  post<MembersBody, unknown, ByChat>(paths.API_PATH_CREWS_CREWID_CREWCHATS_CREWCHATID_MEMBERS_BAN),
);
