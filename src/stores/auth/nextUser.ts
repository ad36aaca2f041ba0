import { applySnapshot, getSnapshot } from 'mobx-state-tree';
import type { RootStore } from '../root';
import { runIsolated } from '../rootOf';

/**
 * Fields that survive a sign-out, because they are the same for everybody or belong to the phone.
 */
const keptFields = [
  ['HomeStore', ['homeModuleList']],
  ['ProductStore', ['productDetailModuleList']],
  ['FeedStore', []],
  ['CrewStore', ['crewChatHistoryList']],
  ['SearchStore', ['searchHistoryList', 'searchLocationHistoryList', 'searchChatHistoryList']],
  ['MessageStore', []],
] as const;

/** Resets the stores, so that the next user of this phone sees nothing of the last one. */
export function emptyForNextUser(stores: RootStore): void {
  runIsolated(
    () => stores.HomeStore.initializeHomeStore(),
    () => stores.ProductStore.initializeProductStore(),
    () => stores.FeedStore.initializeFeedStore(),
    () => stores.CrewStore.initializeCrewStore(),
    () => stores.SearchStore.initializeSearchStore(),
    ...keptFields.map(
      ([name, kept]) =>
        () =>
          emptyBut(stores[name], kept),
    ),
  );
}

/**
 * Empties these stores so that a screen can load its data again. They hold nothing that exists only
 * on the phone.
 */
export function emptyForReload(
  stores: RootStore,
  names: readonly ('HomeStore' | 'ProductStore' | 'FeedStore' | 'CrewStore')[],
): void {
  for (const [name, kept] of keptFields) {
    if ((names as readonly string[]).includes(name)) emptyBut(stores[name], kept);
  }
}

function emptyBut(store: RootStore[(typeof keptFields)[number][0]], kept: readonly string[]): void {
  const fields = Object.entries<unknown>(getSnapshot(store)).filter(
    // Loading flags belong to requests, some of which are still running.
    ([field, value]) => typeof value === 'boolean' || kept.includes(field),
  );
  applySnapshot(store, Object.fromEntries(fields));
}
