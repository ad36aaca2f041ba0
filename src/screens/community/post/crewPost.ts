/*
 * Implements `PostKind` for a post inside a crew, so that the page can treat it like a community
 * post. The requests take two ids, the crew's before the post's. Both are plain numbers, so the
 * compiler wouldn't notice if they were swapped.
 */
import * as api from '@/api/crews';
import { inCrewForm, reportCrewPost } from '@/components/post/postMenuActions';
import { strings } from '@/foundation/strings';
import { beginningOf } from '@/foundation/text';
import { oneSignalAddTrigger, trackEvent } from '@/foundation/tracking/tracking';
import { inCrew } from '@/stores/merge';
import type { PostKind } from './postKind';

const TITLE_LENGTH = 10;

export const crewPost = (crewId: number, postId: number): PostKind => ({
  postId,
  crewId,
  endpoints: 'CrewsCrewidBoardsBoardid',
  // The id is set after the spread, so a partial record without one is complete before `inCrew`
  // receives it.
  withIds: (post) => inCrew({ ...post, id: postId }, crewId, postId),
  read: (config) => api.getCrewsCrewidBoardsBoardid(crewId, postId, config),
  readLikedUsers: (config) => api.getCrewsCrewidBoardsBoardidLikedUsers(crewId, postId, config),
  readComments: (config) => api.getCrewsCrewidBoardsBoardidComments(crewId, postId, config),
  readComment: (id) => (config) =>
    api.getCrewsCrewidBoardsBoardidCommentsCommentid(crewId, postId, id, config),
  writeComment: (body) => (config) =>
    api.postCrewsCrewidBoardsBoardidComments(crewId, postId, body, config),
  removeComment: (id) => (config) =>
    api.deleteCrewsCrewidBoardsBoardidCommentsCommentid(crewId, postId, id, config),
  // `likeStatuses` belongs to these two calls: it lists 200 where community posts have 201, so the
  // lists can't be shared.
  markComment: (id, isLiked) => (config) =>
    isLiked
      ? api.postCrewsCrewidBoardsBoardidCommentsCommentidLike(crewId, postId, id, config)
      : api.deleteCrewsCrewidBoardsBoardidCommentsCommentidLike(crewId, postId, id, config),
  likeStatuses: [200, 204],

  // Deletes by the two ids and ignores the record that the page passes as second argument, unlike
  // the community version, which hands it to the store.
  remove: ({ CrewStore }) => CrewStore.deleteCrewsCrewidBoardsBoardidAsync(crewId, postId),
  // Neither record may have loaded yet, so the ids are set here.
  openReport: (post, crew) => reportCrewPost({ ...post, id: postId }, { ...crew, id: crewId }),
  formParams: inCrewForm,
  shareText: strings.share_message_crew_feed,
  path: `/crew/${crewId}/feed/${postId}`,

  // The writer and category aren't read here, and no OneSignal tag or trigger is set; `place`
  // falls back to 'crew'.
  reportView: ({ content }, place = 'crew') =>
    trackEvent('view_crewfeed', {
      crew_id: crewId,
      crewfeed_id: postId,
      title: beginningOf(content ?? '', TITLE_LENGTH),
      place,
    }),
  reportExit: (category) => oneSignalAddTrigger('exit_crewfeed', category),
  // The post isn't needed, since this event carries no title. `image_id` is left out if the
  // comment has no picture.
  reportComment: ({ type, id, imageId }) =>
    trackEvent('comment_crewfeed', {
      type,
      crew_id: crewId,
      feed_id: postId,
      comment_id: id,
      ...(imageId !== undefined && { image_id: imageId }),
    }),
  reportCommentLike: ({ type }) =>
    trackEvent('like_comment_crewfeed', { type, crew_id: crewId, crewfeed_id: postId }),
});
