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
  /** What the opener knows; it shows until the post is there. */
  postData?: Partial<FeedData>;
  crewData?: Partial<CrewData>;
  entryPoint?: string;
};

/**
 * A post as it is each time that its page comes to the front. Others may have commented by then. The
 * object is memoised, so that comments don't redraw the post.
 */
export function usePostPage(
  { kind, postData, crewData, entryPoint }: PostPageParams,
  onReturn: () => void,
) {
  const store = useStore();
  const { AuthStore, DataStore, FeedStore } = store;
  const tellFailure = useRecordFailure(failures);
  const leavePage = useLeaveThis();
  const [post, ask] = useRecord('post', postData && kind.named(postData));
  const [state, setState] = useState<'waiting' | 'loaded' | 'failed'>('waiting');
  const crew = useCrew(kind.crewId, crewData);
  useLeaveOnEvent('blocked', post?.writer?.id);
  const posts = useRequest(`get${kind.endpoints}`);
  const loadedAt = useRef(0);
  const reportExit = useEvent(() => kind.reportExit(post?.category?.name));
  useEffect(() => () => reportExit(), []);

  /** Answers whether the post is there. */
  const load = useEvent(async (): Promise<boolean> => {
    setState((last) => (last === 'failed' ? 'waiting' : last));
    const setPost = ask();
    try {
      const answer = await posts.run(kind.read, { isForced: true });
      if (answer?.status !== 200) return false;
      const found = kind.named(answer.data);
      setPost(found);
      loadedAt.current = Date.now();
      setState('loaded');
      if (state !== 'loaded') kind.reportView(found, entryPoint);
      else onReturn();
      return true;
    } catch (error) {
      // A newer one is under way.
      if (isCanceled(error)) return false;
      setState((last) => (last === 'waiting' ? 'failed' : last));
      if (errorStatus(error)) {
        tellFailure(error, () => FeedStore.removeFeedList(kind.postId, kind.crewId));
      }
      return false;
    }
  });
  // Others comment meanwhile, and nothing told the closed app who was sent out of a crew.
  useWhenSeen(load);
  // An owner can only end the crew.
  const endsWithCrew = post?.is_private || crew?.is_crew_owner;
  useLeaveOnEvent('crewLeft', endsWithCrew ? kind.crewId : undefined);
  const isShutOut = post?.is_private === true && crew?.is_crew_member === false;
  useEffect(() => {
    // Whoever is sent out of the crew meanwhile: the service says whether they may still read it.
    if (isShutOut) load();
  }, [isShutOut]);

  /** Something was refused here: the post may have gone while it was read. */
  const lookAgain = useEvent((error: unknown) => {
    if (isForbiddenOrMissing(error)) load();
  });

  /** A post that was asked for since the comment was sent may count it, or not: the service knows. */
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
      lookAgain,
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

/** Lists know little of a post's crew, and not whose it is. */
function useCrew(crewId?: number, crewData?: Partial<CrewData>) {
  const [crew, ask] = useRecord('crew', crewData as CrewData | undefined);
  const crews = useRequest('getCrewsCrewid');
  const unknownId = crewData?.is_crew_owner === undefined ? crewId : undefined;
  useEffect(() => {
    if (unknownId === undefined) return;
    const setCrew = ask();
    crews
      .run((config) => getCrewsCrewid(unknownId, config))
      .then((answer) => answer?.status === 200 && setCrew(answer.data))
      // What the opener knew shows all the same.
      .catch(() => undefined);
  }, [unknownId, crews, ask]);
  return crew;
}
