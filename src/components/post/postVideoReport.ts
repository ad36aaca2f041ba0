import type { EventParams } from '@/foundation/tracking/events';
import type { FeedData } from '@/records';

export type PostOfVideo = Pick<FeedData, 'type' | 'id' | 'content'>;

const COMMUNITY_POST = 1;

/** The statistics event for a post's video; undefined if the video has no id. */
export function postVideoReport(
  post: PostOfVideo | undefined,
  videoId = -1,
): EventParams['video_play'] | undefined {
  if (!post || videoId === -1) return undefined;
  return {
    place: post.type === COMMUNITY_POST ? 'feed' : 'crewfeed',
    type: 'video',
    video_id: videoId,
    content_id: post.id ?? '',
    title: post.content ?? '',
  };
}
