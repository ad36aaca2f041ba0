import { PG_PORTONE_PG_CODE_TOSS } from '@/foundation/config';
import { whenAllIsSaved } from '@/navigation/interruptions';
import { logError } from '@/platform/log';
import { fetchRemoteConfig } from '@/platform/services/remoteConfig';
import type { RemoteValues } from '@/stores/data/remote';
import type { RootStore } from '@/stores/root';
import type { Retries } from './retries';

const REMOTE_CONFIG_INTERVAL = 60_000;

/**
 * Fetches the remote switches. Nothing comes back when they could not be read, or when they close
 * the app for this build; then whoever is signed in is signed out.
 */
export async function getRemoteConfig(
  { AuthStore, DataStore }: RootStore,
  onForcedUpdate: () => void,
): Promise<RemoteValues | undefined> {
  try {
    await fetchRemoteConfig(REMOTE_CONFIG_INTERVAL);
    // They may close the app, with whatever is typed in it.
    await whenAllIsSaved();
    const values = DataStore.setRemoteConfig();
    if (!DataStore.isClosed) return values;
    if (AuthStore.isSignIn) AuthStore.initializeAuthStore();
    if (values.isForceUpdate) onForcedUpdate();
  } catch (error) {
    logError('getRemoteConfig Error', error instanceof Error ? error.message : error);
  }
  return undefined;
}

const serviceConfiguration = ({ DataStore, HomeStore, ProductStore }: RootStore) => [
  DataStore.getAppConfigAsync({ pg: PG_PORTONE_PG_CODE_TOSS }),
  DataStore.getUnitsAsync(),
  HomeStore.getHomeModulesAsync(),
  ProductStore.getProductDetailModulesAsync(),
];

/** What no screen can do without. Tried again as a whole until all of it is there. */
export async function getConfigData(store: RootStore, retries: Retries): Promise<void> {
  const { SearchStore } = store;
  try {
    await Promise.all([
      SearchStore.getSearchKeyword(),
      SearchStore.getLocationSearchKeyword(),
      SearchStore.getChatSearchKeyword(),
      ...serviceConfiguration(store),
    ]);
  } catch (error) {
    if (await retries.mayTryAgain(error)) await getConfigData(store, retries);
  }
}

/** While the app runs. A failure is reported by the store, and the next time mends it. */
export function refreshConfigData(store: RootStore): void {
  for (const request of serviceConfiguration(store)) request.catch(() => undefined);
}
