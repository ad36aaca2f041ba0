import { useEffect, useMemo, useRef, useState } from 'react';
import { getCrewsCrewid } from '@/api/crews';
import { errorStatus, isCanceled, isForbiddenOrMissing } from '@/api/errors';
import { isRecord, sportOf } from '@/foundation/activityRecord';
import { sameId } from '@/foundation/sameId';
import { useEvent } from '@/foundation/useEvent';
import { useLeaveOnEvent } from '@/navigation/useLeaveOnEvent';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useWhenSeen } from '@/navigation/useWhenSeen';
import type { CrewData, FeedData } from '@/records';
import { counted, postIdentity } from '@/stores/merge';
import { publishCreated } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';
import { useRecord } from '@/stores/useRecord';
import { useRequest } from '@/stores/useRequest';
import { useRecordFailure } from '@/ui/page/useRecordFailure';
import type { PostKind } from './postKind';

const failures = { refused: 'errorAccessFail', gone: 'errorNotfoundPost' } as const;

export type PostPageParams = {
  kind: PostKind;
  /** Shown until the post has loaded. */
  postData?: Partial<FeedData>;
  crewData?: Partial<CrewData>;
  entryPoint?: string;
};

/**
 * A post, reloaded whenever its page gets the focus. `onReturn` is called after each reload, since
 * there may be new comments. The returned object is memoised, so that comments don't redraw the
 * post.
 */
export function usePostPage(
  { kind, postData, crewData, entryPoint }: PostPageParams,
  onReturn: () => void,
) {
  const store = useStore();
  const { AuthStore, DataStore, FeedStore } = store;
  const showFailure = useRecordFailure(failures);
  const leavePage = useLeaveThis();
  const [post, startLoad] = useRecord('post', postData && kind.withIds(postData));
  const [state, setState] = useState<'waiting' | 'loaded' | 'failed'>('waiting');
  const crew = useCrew(kind.crewId, crewData);
  useLeaveOnEvent('blocked', post?.writer?.id);
  const posts = useRequest(`get${kind.endpoints}`);
  const loadedAt = useRef(0);
  const reportExit = useEvent(() => kind.reportExit(post?.category?.name));
  useEffect(() => () => reportExit(), []);

  /** Resolves with whether the post has loaded. */
  const load = useEvent(async (): Promise<boolean> => {
    setState((last) => (last === 'failed' ? 'waiting' : last));
    const setPost = startLoad();
    try {
      const answer = await posts.run(kind.read, { isForced: true });
      if (answer?.status !== 200) return false;
      const found = kind.withIds(answer.data);
      setPost(found);
      loadedAt.current = Date.now();
      setState('loaded');
      if (state !== 'loaded') kind.reportView(found, entryPoint);
      else onReturn();
      return true;
    } catch (error) {
      // A newer request is running.
      if (isCanceled(error)) return false;
      setState((last) => (last === 'waiting' ? 'failed' : last));
      if (errorStatus(error)) {
        showFailure(error, () => FeedStore.removeFeedList(kind.postId, kind.crewId));
      }
      return false;
    }
  });
  // Reloads on focus: there may be new comments, and a closed app isn't notified when the user is
  // removed from a crew.
  useWhenSeen(load);
  // When the owner leaves, the crew was deleted.
  const endsWithCrew = post?.is_private || crew?.is_crew_owner;
  useLeaveOnEvent('crewLeft', endsWithCrew ? kind.crewId : undefined);
  const isShutOut = post?.is_private === true && crew?.is_crew_member === false;
  useEffect(() => {
    // The user was removed from the crew: the service decides whether the post is still accessible.
    if (isShutOut) load();
  }, [isShutOut]);

  /** Reloads after a refused action, because the post may have been removed meanwhile. */
  const reloadAfterRefusal = useEvent((error: unknown) => {
    if (isForbiddenOrMissing(error)) load();
  });

  /**
   * Changes the count, unless the post was loaded after `sentAt`: then it is unclear whether the
   * count includes this comment, and the post is loaded again.
   */
  const changeCommentCount = useEvent((by: number, sentAt: number) => {
    const isKnown = loadedAt.current > sentAt;
    if (post && !isKnown) {
      const comment_count = counted(post.comment_count, by);
      FeedStore.updateFeedListItem({ ...postIdentity(post), comment_count });
    }
    if (isKnown || posts.isLoading) load();
    publishCreated(store, 'comment');
  });
  const isOwn = sameId(post?.writer?.id, AuthStore.userInfo?.id);
  const isOfRecord = isRecord(post, DataStore.feedCategoryList);
  const sport = sportOf(post?.activity_stats, DataStore.sportTypeList);
  return useMemo(
    () => ({
      kind,
      post,
      crew,
      state,
      load,
      reloadAfterRefusal,
      leavePage,
      changeCommentCount,
      isOwn,
      isRecord: isOfRecord,
      sport,
    }),
    [kind, post, crew, state, leavePage, isOwn, isOfRecord, sport],
  );
}

export type PostPage = ReturnType<typeof usePostPage>;

/** The post's crew, loaded if the caller's record doesn't say who owns it. */
function useCrew(crewId?: number, crewData?: Partial<CrewData>) {
  const [crew, startLoad] = useRecord('crew', crewData as CrewData | undefined);
  const crews = useRequest('getCrewsCrewid');
  const unknownId = crewData?.is_crew_owner === undefined ? crewId : undefined;
  useEffect(() => {
    if (unknownId === undefined) return;
    const setCrew = startLoad();
    crews
      .run((config) => getCrewsCrewid(unknownId, config))
      .then((answer) => answer?.status === 200 && setCrew(answer.data))
      // No toast: the caller's record stays.
      .catch(() => undefined);
  }, [unknownId, crews, startLoad]);
  return crew;
}
