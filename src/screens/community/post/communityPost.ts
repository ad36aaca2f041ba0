/*
 * Builds the object through which the shared post page handles a community post: its requests,
 * deletion, report form, share text and tracking, all bound to one post id. Members that need a
 * comment's id or body take it first and return a function of the request's config, so building
 * such a function sends nothing yet.
 */
import * as api from '@/api/boards';
import { SCREEN_REPORT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { beginningOf } from '@/foundation/text';
import { oneSignalAddTrigger, oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { push } from '@/navigation/moves';
import type { PostKind } from './postKind';

const TITLE_LENGTH = 10;

export const communityPost = (postId: number): PostKind => ({
  postId,
  endpoints: 'BoardsBoardid',
  // The id and type come after the spread, so they win over the record's own and are set even if
  // the record is partial. Type 1 requires `crew_board_id` to be undefined; a post with 57 there
  // gets type 2.
  withIds: (post) => ({ ...post, id: postId, type: post.crew_board_id === undefined ? 1 : 2 }),
  read: (config) => api.getBoardsBoardid(postId, config),
  readLikedUsers: (config) => api.getBoardsBoardidLikedUsers(postId, config),
  readComments: (config) => api.getBoardsBoardidComments(postId, config),
  readComment: (id) => (config) => api.getBoardsBoardidCommentsCommentid(postId, id, config),
  writeComment: (body) => (config) => api.postBoardsBoardidComments(postId, body, config),
  removeComment: (id) => (config) => api.deleteBoardsBoardidCommentsCommentid(postId, id, config),
  // `isLiked` is the state to reach, not the current one: true posts a like, false deletes it.
  markComment: (id, isLiked) => (config) =>
    isLiked
      ? api.postBoardsBoardidCommentsCommentidLike(postId, id, config)
      : api.deleteBoardsBoardidCommentsCommentidLike(postId, id, config),
  likeStatuses: [201, 204],

  remove: ({ FeedStore }, post) => FeedStore.deleteBoardsBoardidAsync(post),
  openReport: (post) =>
    push(SCREEN_REPORT, {
      reportType: 'feed',
      reportUserData: post.writer,
      reportFeedData: post,
    }),
  formParams: () => ({}),
  shareText: strings.share_message_feed,
  path: `/feed/${postId}`,

  // The record's fields may be missing, so each gets a fallback (-1 for the writer's id) and the
  // event keeps the same set of fields.
  reportView: ({ writer, category, content }, place = 'find') => {
    const activity = category?.name ?? '';
    trackEvent('view_feed', {
      place,
      feed_id: postId,
      writer_id: writer?.id ?? -1,
      nickname: writer?.nickname ?? '',
      title: beginningOf(content ?? '', TITLE_LENGTH),
      activity_product: activity,
    });
    oneSignalSendTag('view_feed', activity);
    oneSignalAddTrigger('view_feed', `${activity},${content ?? ''}`);
  },
  reportExit: (category) => oneSignalAddTrigger('exit_feed', category),
  // Spreading `false` adds nothing, so `image_id` is absent without a picture, while an id of 0
  // would still be sent.
  reportComment: ({ type, id, imageId }, post) =>
    trackEvent('comment_feed', {
      type,
      feed_id: postId,
      title: beginningOf(post?.content ?? '', TITLE_LENGTH),
      comment_id: id,
      ...(imageId !== undefined && { image_id: imageId }),
    }),
  reportCommentLike: ({ type, id }) =>
    trackEvent('like_comment_feed', { type, feed_id: postId, comment_id: id }),
});
