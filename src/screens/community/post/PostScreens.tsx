/*
 * Shows a single post, from the community or from a crew, through the same `PostPage`. Each screen
 * renames its route parameters to the page's common props and builds the `kind` object that holds
 * the requests and tracking for its sort of post. The `onShown` callback resets the parameters
 * that ask for the comment list or a certain comment, with -1 standing for no comment.
 */
import { observer } from 'mobx-react-lite';
import { useMemo } from 'react';
import { SCREEN_CREW_FEED_DETAIL, SCREEN_FEED_DETAIL } from '@/foundation/routes';
import { useScreenParams } from '@/navigation/screenParams';
import { communityPost } from './communityPost';
import { crewPost } from './crewPost';
import { PostPage } from './PostPage';

export const FeedDetailScreen = observer(function FeedDetailScreen() {
  const [params, setParams] = useScreenParams(SCREEN_FEED_DETAIL);
  const { feedId, feedData, feedCommentId, feedCommentParentId, ...page } = params;
  // Memoised by the id, so that changing other parameters, as `onShown` does, hands the page the
  // same object.
  const kind = useMemo(() => communityPost(feedId), [feedId]);
  return (
    <PostPage
      {...page}
      kind={kind}
      postData={feedData}
      commentId={feedCommentId}
      parentId={feedCommentParentId}
      onShown={() => setParams({ isGoToCommentList: false, feedCommentId: -1 })}
    />
  );
});

export const CrewFeedDetailScreen = observer(function CrewFeedDetailScreen() {
  const [params, setParams] = useScreenParams(SCREEN_CREW_FEED_DETAIL);
  const { crewId, crewFeedId, crewFeedData, crewFeedCommentId, crewFeedCommentParentId, ...page } =
    params;
  const kind = useMemo(() => crewPost(crewId, crewFeedId), [crewId, crewFeedId]);
  return (
    <PostPage
      {...page}
      kind={kind}
      postData={crewFeedData}
      commentId={crewFeedCommentId}
      parentId={crewFeedCommentParentId}
      onShown={() => setParams({ isGoToCommentList: false, crewFeedCommentId: -1 })}
    />
  );
});
