import { SCREEN_CREW_FEED_DETAIL, SCREEN_FEED_DETAIL } from '@/foundation/routes';
import { push } from '@/navigation/moves';
import type { CrewData, FeedData } from '@/records';

type PostPage = {
  /** Passed to the post's page: where it was opened from. */
  entryPoint?: string;
  isGoToCommentList?: boolean;
  /** The crew whose page shows the post; in other lists the post contains its crew. */
  crewData?: Partial<CrewData>;
};

/** Opens a post's page, passing on the data that is already known. */
export function openPost(post: FeedData, { crewData, ...page }: PostPage): void {
  if (post.type === 1) {
    push(SCREEN_FEED_DETAIL, { feedId: post.id, feedData: post, ...page });
    return;
  }
  const crew = crewData ?? post.crew;
  const crewFeedId = post.crew_board_id ?? post.id;
  push(SCREEN_CREW_FEED_DETAIL, {
    crewId: crew?.id ?? -1,
    crewData: crew,
    crewFeedId,
    crewFeedData: { ...post, id: crewFeedId },
    ...page,
  });
}
