import type { LegendListRef } from '@legendapp/list/react-native';
import { useEffect, useRef, useState } from 'react';
import { getCrewsCrewid, getCrewsCrewidMembers, postCrewsCrewidJoin } from '@/api/crews';
import { errorStatus, isCanceled, isOutcomeUnknown } from '@/api/errors';
import { SCREEN_CREW_DETAIL } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveOnEvent } from '@/navigation/useLeaveOnEvent';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useWhenSeen } from '@/navigation/useWhenSeen';
import { log } from '@/platform/log';
import type { CrewAlbumItem, CrewData, CrewMember, FeedData } from '@/records';
import { counted, removeById } from '@/stores/merge';
import { useStore } from '@/stores/root';
import { type PagedList, usePagedList } from '@/stores/usePagedList';
import { useRecord } from '@/stores/useRecord';
import { useRequest } from '@/stores/useRequest';
import { useListTop } from '@/ui/list/useListTop';
import { useRecordEventsWhenFocused } from '@/ui/list/useRecordEventsWhenFocused';
import { useReloadAfterCreate } from '@/ui/list/useReloadAfterCreate';
import { useRecordFailure } from '@/ui/page/useRecordFailure';
import { useToast } from '@/ui/toast/ToastMessage';
import { useCrewReports } from './useCrewReports';

/** The number of members shown on the page itself. */
const MEMBERS = 3;

const nothing: readonly never[] = [];
/** Shows no toast: an empty list displays the failure itself, others keep their rows. */
const logFailure = (error: unknown) => log("A crew's list did not load", error);
const failures = { refused: 'errorAccessFailCrew', gone: 'errorNotfoundCrew' } as const;

/**
 * The crew with its posts and album. The crew itself is reloaded whenever its page gets the focus.
 */
export function useCrewPage() {
  const { CrewStore } = useStore();
  const [{ crewId, crewData, entryPoint }] = useScreenParams(SCREEN_CREW_DETAIL);
  const toast = useToast();
  const close = useLeaveThis();
  useLeaveOnEvent('crewLeft', crewId);
  const [crew, startLoad] = useRecord('crew', crewData as CrewData | undefined);
  const [state, setState] = useState<'waiting' | 'loaded' | 'failed'>('waiting');
  const [isRefreshing, setIsRefreshing] = useState(false);
  const crews = useRequest('getCrewsCrewid');
  const joining = useRequest('postCrewsCrewidJoin', 'write');
  const reportView = useCrewReports(crew, entryPoint);

  const contents = () => CrewStore.crewDetailFeedList[crewId];
  const posts = usePagedList<FeedData>({
    items: () => contents()?.feedList ?? nothing,
    load: (query, cursor) => CrewStore.getCrewsCrewidBoardsAsync(crewId, query, cursor),
    onFailure: logFailure,
  });
  const album = usePagedList<CrewAlbumItem>({
    items: () => contents()?.albumList ?? nothing,
    load: (query, cursor) => CrewStore.getCrewsCrewidAlbumsAsync(crewId, query, cursor),
    onFailure: logFailure,
  });
  const members = usePagedList<CrewMember>(
    {
      name: 'getCrewsCrewidMembers',
      read: (config) => getCrewsCrewidMembers(crewId, config),
      onFailure: logFailure,
    },
    null,
  );
  const postsTop = useListTop<LegendListRef>();
  const albumTop = useListTop<LegendListRef>();
  useReloadAfterCreate('post', posts, postsTop.scrollToTop);
  useReloadAfterCreate('post', album, albumTop.scrollToTop);
  // Album pictures don't contain their writer, so the album is reloaded after a block.
  useRecordEventsWhenFocused((notify) => ({ blocked: notify }), album.reloadShownRows);
  const isMember = crew?.is_crew_member;
  const wasMember = useRef(isMember);
  useEffect(() => {
    const { current: last } = wasMember;
    wasMember.current = isMember;
    // Members see more than others.
    if (last !== undefined && last !== isMember) for (const list of [posts, album]) list.load();
  }, [isMember, posts, album]);
  const areListsReady = useHaveLoaded(posts, album);

  const showRecordFailure = useRecordFailure(failures);
  const showFailure = (error: unknown) =>
    showRecordFailure(error, () => CrewStore.removeCrewList(crewId, errorStatus(error) === 403));

  const loadCrew = async (): Promise<CrewData | undefined> => {
    setState((last) => (last === 'failed' ? 'waiting' : last));
    const setCrew = startLoad();
    try {
      const answer = await crews.run((config) => getCrewsCrewid(crewId, config), {
        isForced: true,
      });
      if (!answer) return undefined;
      if (answer.status !== 200) throw new Error('The answer is not a crew');
      setCrew(answer.data);
      setState('loaded');
      reportView(answer.data);
      return answer.data;
    } catch (error) {
      // A newer request is running.
      if (isCanceled(error)) return undefined;
      setState((last) => (last === 'waiting' ? 'failed' : last));
      // Without a connection the page stays as it was.
      if (errorStatus(error)) showFailure(error);
      return undefined;
    }
  };
  const load = useEvent(async () => {
    await Promise.all([loadCrew(), members.load({ page_size: MEMBERS })]);
  });
  // Reloads on focus, because a closed app isn't notified when the user is removed from the crew.
  useWhenSeen(load);
  /** Also retries the lists, which have often failed for the same reason. */
  const retry = useEvent(() => {
    load();
    for (const list of [posts, album]) if (list.failure) list.retry();
  });
  const refresh = useEvent(async () => {
    if (isRefreshing) return;
    setIsRefreshing(true);
    await Promise.all([load(), posts.refresh(), album.refresh()]);
    setIsRefreshing(false);
  });

  const join = useEvent(async () => {
    if (!crew || crew.is_crew_member) return;
    const welcome = () => {
      CrewStore.onCrewJoined(crew, 'crewmain');
      toast.show('crewJoinComplete', { data: { icon: 'check' } });
    };
    try {
      const body = { crew_policy_agreed: true } as const;
      const answer = await joining.run((config) => postCrewsCrewidJoin(crewId, body, config));
      if (answer?.status === 200) welcome();
    } catch (error) {
      // The response may have been lost although the user has joined.
      if (isOutcomeUnknown(error) && (await loadCrew())?.is_crew_member) welcome();
      else showFailure(error);
    }
  });

  const memberRemoved = useEvent((member: CrewMember) => {
    members.change((rows) => removeById(rows, member.id));
    const member_count = counted(crew?.member_count, -1);
    CrewStore.updateCrewListItem({ id: crewId, member_count });
  });

  return {
    crewId,
    crew,
    /** For navigation parameters, also before the crew has loaded. */
    crewData: crew ?? { id: crewId },
    members: members.items,
    posts,
    postsTop,
    album,
    albumTop,
    /** Whether the crew has loaded; before that, the record from a list may be shown. */
    state,
    areListsReady,
    isOwner: Boolean(crew?.is_crew_owner),
    isMember: Boolean(isMember),
    isRefreshing,
    retry,
    refresh,
    join,
    isJoining: joining.isLoading,
    memberRemoved,
    close: () => close(),
  };
}

export type CrewPage = ReturnType<typeof useCrewPage>;

/** Whether the first page of every list has loaded or failed. Stays true during later reloads. */
function useHaveLoaded(...lists: readonly PagedList<unknown>[]): boolean {
  const hasEnded = useRef(false);
  hasEnded.current ||= lists.every(({ isLoaded, failure }) => isLoaded || failure);
  return hasEnded.current;
}
