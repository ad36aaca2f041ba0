import { applySnapshot, getSnapshot } from 'mobx-state-tree';
import type { RootStore } from '../root';
import { runIsolated } from '../rootOf';

/** What these stores keep at a sign-out: it is the same for everybody, or belongs to the phone. */
const keptFields = [
  ['HomeStore', ['homeModuleList']],
  ['ProductStore', ['productDetailModuleList']],
  ['FeedStore', []],
  ['CrewStore', ['crewChatHistoryList']],
  ['SearchStore', ['searchHistoryList', 'searchLocationHistoryList', 'searchChatHistoryList']],
  ['MessageStore', []],
] as const;

/** The next one to sign in on this phone must not see what was shown to the last one. */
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

/** What a screen drew from these stores is loaded anew; nothing in them was made on the phone. */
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
    // Loading flags belong to requests, and some of those go on.
    ([field, value]) => typeof value === 'boolean' || kept.includes(field),
  );
  applySnapshot(store, Object.fromEntries(fields));
}
