import { applySnapshot, type Instance, type SnapshotIn, types } from 'mobx-state-tree';
import { useMemo } from 'react';
import { AuthStore } from './auth';
import { CommunityStore } from './community';
import { CrewStore } from './crew';
import { DataStore } from './data';
import { FeedStore } from './feed';
import { HomeStore } from './home';
import { MediaStore } from './media';
import { MessageStore } from './message';
import { PaymentStore } from './payment';
import { ProductStore } from './product';
import { SearchStore } from './search';
import { UserStore } from './user';

export const RootStoreModel = types
  .model('RootStore', {
    DataStore: types.optional(DataStore, {}),
    AuthStore: types.optional(AuthStore, {}),
    UserStore: types.optional(UserStore, {}),
    PaymentStore: types.optional(PaymentStore, {}),
    HomeStore: types.optional(HomeStore, {}),
    ProductStore: types.optional(ProductStore, {}),
    CommunityStore: types.optional(CommunityStore, {}),
    FeedStore: types.optional(FeedStore, {}),
    CrewStore: types.optional(CrewStore, {}),
    SearchStore: types.optional(SearchStore, {}),
    MessageStore: types.optional(MessageStore, {}),
    MediaStore: types.optional(MediaStore, {}),
  })
  .actions(() => ({
    /**
     * Changes the tree outside of a running action. The request runner needs it, since an action
     * ends at its first `await`.
     */
    change<Result>(step: () => Result): Result {
      return step();
    },
  }));

export interface RootStore extends Instance<typeof RootStoreModel> {}
type RootSnapshot = SnapshotIn<typeof RootStoreModel>;

export function createStore(): RootStore {
  return RootStoreModel.create({});
}

let store: RootStore | undefined;

/**
 * The app's single state tree. A snapshot sets its values; fields that it lacks get their defaults.
 */
export function initializeStore(snapshot: RootSnapshot | null = null): RootStore {
  store ??= createStore();
  if (snapshot) applySnapshot(store, snapshot);
  return store;
}

/** Use it within an `observer`, which redraws when a field that it has read changes. */
export function useStore(snapshot?: RootSnapshot): RootStore {
  return useMemo(() => initializeStore(snapshot), [snapshot]);
}
