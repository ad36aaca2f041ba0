/*
 * Keeps the loaded crews, the markers of the map and the ids of crews whose chat was opened, on
 * top of the posts and albums from `CrewPosts`. Crew changes and removals take a detour:
 * `updateCrewListItem` and `removeCrewList` publish an event, and the subscription made in
 * `afterAttach` writes it into this store's own lists. Joining, leaving and deleting build on
 * these two and also adjust the user's data. Each action block calls methods of earlier blocks
 * through `self`, so the order of the blocks matters.
 */
import {
  deleteCrewsCrewid,
  getCrewLocations,
  getCrews,
  getCrewsCrewid,
  postCrewsCrewidLeave,
} from '@/api/crews';
import { acceptMissing, recoverDone } from '@/api/retry';
import { save } from '@/foundation/saved';
import { STORAGE_KEY_JOINED_CREW_CHAT_HISTORY } from '@/foundation/storageKeys';
import type { EventParams } from '@/foundation/tracking/events';
import { oneSignalAddTrigger, oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { log } from '@/platform/log';
import type { CrewData, CrewLocation, CursorPage } from '@/records';
import { CrewPosts } from './crew/posts';
import { counted, mergeById, removeById, removeWhere, sameId } from './merge';
import { intoList, listOf, pageAt, type Query } from './paged';
import { publish, subscribeStore } from './recordEvents';
import { type Answer, requestFamily } from './requests';
import { rootOf, runIsolated } from './rootOf';

/** Crews. Changes to a crew reach every list that holds it. */
export const CrewStore = CrewPosts.named('CrewStore')
  .props({
    isLoadingCrew: false,
    isLoadingCrewFiltering: false,
    isLoadingCrewLocation: false,
    isLoadingCrewLocationFiltering: false,
    isLoadingCrewDelete: false,
    isLoadingCrewLeave: false,
    getCrewsNext: '',
    getCrewLocationsNext: '',
    crewList: listOf<CrewData>(),
    /** Markers of the map. */
    crewLocationList: listOf<CrewLocation>(),
    /** Crews whose chat the user has opened before. */
    crewChatHistoryList: listOf<number>(),
  })
  .actions((self) => ({
    // Memory and storage get the same array, so they stay in step. Called without an argument, it
    // empties both.
    setJoinedCrewChatHistoryList(crewIds: readonly number[] = []) {
      self.crewChatHistoryList = crewIds;
      save(STORAGE_KEY_JOINED_CREW_CHAT_HISTORY, crewIds);
    },
  }))
  .actions((self) => ({
    // A known id returns early, which keeps the list free of duplicates and avoids a needless
    // save. With [3, 5], adding 5 changes nothing, while adding 8 saves [3, 5, 8].
    addJoinedCrewChatHistory(crewId: number) {
      if (self.crewChatHistoryList.includes(crewId)) return;
      self.setJoinedCrewChatHistoryList([...self.crewChatHistoryList, crewId]);
    },
    removeJoinedCrewChatHistory(crewId: number) {
      self.setJoinedCrewChatHistoryList(self.crewChatHistoryList.filter((id) => id !== crewId));
    },

    // Handles the `crew` event for this store alone. Call `updateCrewListItem` instead when other
    // stores must learn of the change too.
    changeOwnCrew(crew: Partial<CrewData>): void {
      self.crewList = mergeById(self.crewList, crew);
    },
    // A marker names its crew in `crew_id`, so markers are matched by that field and not with
    // `removeById`.
    removeOwnCrew(crewId: number): void {
      self.crewList = removeById(self.crewList, crewId);
      self.crewLocationList = removeWhere(self.crewLocationList, ({ crew_id }) =>
        sameId(crew_id, crewId),
      );
    },
  }))
  .actions((self) => ({
    // The handlers come from the block above, so they already exist on `self` here. `CrewPosts`
    // has an `afterAttach` too; mobx-state-tree chains lifecycle hooks of the same name, so both
    // subscriptions are made.
    afterAttach: () =>
      subscribeStore(self, {
        crew: self.changeOwnCrew,
        crewRemoved: self.removeOwnCrew,
      }),
    /** Merges a change into the crew in every list that holds it. */
    updateCrewListItem(crew?: Partial<CrewData>): void {
      log('updateCrewListItem', crew?.id);
      if (crew) publish(self, (listener) => listener.crew?.(crew));
    },
    // `isBarred` is passed on for other listeners; this store's own `removeOwnCrew` takes just the
    // id.
    removeCrewList(crewId: number, isBarred = false): void {
      log('removeCrewList', crewId);
      publish(self, ({ crewRemoved }) => crewRemoved?.(crewId, isBarred));
    },
  }))
  .actions((self) => ({
    /**
     * Updates the stores after the user has joined a crew, on its page or by opening one of its
     * chats.
     */
    onCrewJoined(
      { id, title = '', activity, member_count }: Partial<CrewData> & Pick<CrewData, 'id'>,
      place: EventParams['join_crew']['place'],
    ): void {
      const setCount = (count?: number) => self.updateCrewListItem({ id, member_count: count });
      // Membership and member count are published separately, because the count may have to be
      // fetched first.
      runIsolated(
        () => self.updateCrewListItem({ id, is_crew_member: true }),
        () => {
          // The given count is from before the user joined, so 12 becomes 13. The comparison with
          // undefined lets a count of 0 become 1, whereas a fetched count is published as it
          // comes.
          if (member_count !== undefined) return setCount(member_count + 1);
          // The crew of a chat comes without the number of its members.
          return getCrewsCrewid(id).then(({ data }) => setCount(data.member_count));
        },
        () =>
          rootOf(self).AuthStore.changeUserInfo((user) => ({
            crew_policy_agreed: true,
            join_crew_count: counted(user.join_crew_count, 1),
          })),
        () => trackEvent('join_crew', { crew_id: id, crew_title: title, place }),
        () => oneSignalSendTag('join_crew', activity?.name),
        () => oneSignalAddTrigger('join_crew', title),
      );
    },
    /**
     * Updates the stores after a crew was deleted. Its posts disappear with it, including the
     * user's own and bookmarked ones, so the user's counters are reloaded.
     */
    onCrewDeleted: (crewId: number): void =>
      runIsolated(
        () => self.removeCrewList(crewId),
        () => rootOf(self).AuthStore.renewUserInfo(),
      ),
    /** Updates the stores after the crew's owner has removed the user. */
    onRemovedFromCrew(crewId: number): void {
      const { AuthStore, UserStore } = rootOf(self);
      // Just the id is known here, so there is no member count to lower. The membership change
      // also reaches `updateMembership` in `CrewPosts`, which drops the posts for members.
      runIsolated(
        () => UserStore.removeJoinCrewList(crewId),
        () => self.updateCrewListItem({ id: crewId, is_crew_member: false }),
        () => AuthStore.renewUserInfo(),
      );
    },
  }))
  .actions((self) => {
    // The families live in this closure, so a run method and its cancel method share the same one.
    // The filtering screens have families of their own, so cancelling theirs leaves the requests
    // of the main lists alone.
    const crews = requestFamily(self, 'isLoadingCrew');
    const filtering = requestFamily(self, 'isLoadingCrewFiltering');
    const locations = requestFamily(self, 'isLoadingCrewLocation');
    const locationsFiltering = requestFamily(self, 'isLoadingCrewLocationFiltering');
    const deletions = requestFamily(self, 'isLoadingCrewDelete');
    const leaving = requestFamily(self, 'isLoadingCrewLeave');

    return {
      getCrewsAsync: (params?: Query, cursor?: string): Promise<Answer<CursorPage<CrewData>>> =>
        crews.run(
          pageAt(getCrews, params, cursor),
          intoList(self, { list: 'crewList', next: 'getCrewsNext' }, cursor),
        ),
      /** For screens that keep their own list. */
      getCrewsFilteringAsync: (
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<CrewData>>> => filtering.run(pageAt(getCrews, params, cursor)),
      getCrewLocationsAsync: (
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<CrewLocation>>> =>
        locations.run(
          pageAt(getCrewLocations, params, cursor),
          intoList(self, { list: 'crewLocationList', next: 'getCrewLocationsNext' }, cursor),
        ),
      getCrewLocationsFilteringAsync: (
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<CrewLocation>>> =>
        locationsFiltering.run(pageAt(getCrewLocations, params, cursor)),

      // The user's count is lowered first, for example from 3 to 2. `onCrewDeleted` comes last
      // because it reloads the user's data from the service.
      deleteCrewsCrewidAsync: (crewId: number): Promise<Answer> =>
        deletions.run((config) => acceptMissing(deleteCrewsCrewid(crewId, config)), {
          expects: 204,
          afterwards: [
            () => publish(self, ({ crewLeft }) => crewLeft?.(crewId)),
            () =>
              rootOf(self).AuthStore.changeUserInfo((user) => ({
                create_crew_count: counted(user.create_crew_count, -1),
              })),
            () => self.onCrewDeleted(crewId),
          ],
        }),
      // Takes the whole crew because `member_count` must be the number before leaving: 13 is
      // published as 12. Passing a crew that was already updated would subtract the user twice.
      postCrewsCrewidLeaveAsync: (crew: CrewData): Promise<Answer> =>
        leaving.run((config) => recoverDone(postCrewsCrewidLeave(crew.id, config), hasLeft(crew)), {
          afterwards: [
            () => publish(self, ({ crewLeft }) => crewLeft?.(crew.id)),
            () => rootOf(self).UserStore.removeJoinCrewList(crew.id),
            () =>
              self.updateCrewListItem({
                id: crew.id,
                is_crew_member: false,
                member_count: counted(crew.member_count, -1),
              }),
            () =>
              rootOf(self).AuthStore.changeUserInfo((user) => ({
                join_crew_count: counted(user.join_crew_count, -1),
              })),
            // The user may have bookmarked posts that only members see.
            () => rootOf(self).AuthStore.renewUserInfo(),
          ],
        }),
      getCrewsAsyncCancel: () => crews.cancel(),
      getCrewsFilteringAsyncCancel: () => filtering.cancel(),
      getCrewLocationsAsyncCancel: () => locations.cancel(),
      getCrewLocationsFilteringAsyncCancel: () => locationsFiltering.cancel(),
      deleteCrewsCrewidAsyncCancel: () => deletions.cancel(),
      postCrewsCrewidLeaveAsyncCancel: () => leaving.cancel(),
      // Leaves the two filtering families running; `initializeCrewFilteringScreen` cancels those.
      clearAllCrewFeedRequest() {
        for (const family of [crews, locations, deletions, leaving]) family.cancel();
        self.clearCrewPostRequest();
      },
      initializeCrewFilteringScreen() {
        filtering.cancel();
        locationsFiltering.cancel();
      },
    };
  })
  .actions((self) => ({
    // Requests are cancelled before the fields are reset, so that a late answer doesn't refill a
    // list that was just emptied. The chat history is kept, both in memory and in storage.
    initializeCrewStore() {
      self.clearAllCrewFeedRequest();
      self.initializeCrewFilteringScreen();
      self.getCrewsNext = '';
      self.getCrewLocationsNext = '';
      self.getCrewsCrewidBoardsNext = '';
      self.getCrewsCrewidAlbumsNext = '';
      self.crewList = [];
      self.crewLocationList = [];
      self.crewDetailFeedList = {};
    },
  }));

/**
 * Returns a function, so the service is asked when the check is called and not when it is created.
 * An answer without `is_crew_member` counts as having left.
 */
const hasLeft =
  ({ id }: CrewData) =>
  async () =>
    !(await getCrewsCrewid(id)).data.is_crew_member;
