import { PG_PORTONE_PG_CODE_TOSS } from '@/foundation/config';
import { afterUnsavedInput } from '@/navigation/interruptions';
import { logError } from '@/platform/log';
import { fetchRemoteConfig } from '@/platform/services/remoteConfig';
import { closesApp, type RemoteValues, readRemoteValues } from '@/stores/data/remote';
import type { RootStore } from '@/stores/root';
import type { Retries } from './retries';

const REMOTE_CONFIG_INTERVAL = 60_000;

/**
 * Fetches the remote configuration. Resolves with undefined if that fails, or if the configuration
 * closes the app for this version, which also signs the user out.
 */
export async function getRemoteConfig(
  { AuthStore, DataStore }: RootStore,
  onForcedUpdate: () => void,
): Promise<RemoteValues | undefined> {
  try {
    await fetchRemoteConfig(REMOTE_CONFIG_INTERVAL);
    // Closing the app would discard unsaved input.
    if (closesApp(readRemoteValues())) await afterUnsavedInput();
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

/** Loads the data that every screen needs. After a failure, all of it is requested again. */
export async function getConfigData(store: RootStore, retries: Retries): Promise<void> {
  const { SearchStore } = store;
  const running = new Set<Promise<unknown>>([
    SearchStore.getSearchKeyword(),
    SearchStore.getLocationSearchKeyword(),
    SearchStore.getChatSearchKeyword(),
    ...serviceConfiguration(store),
  ]);
  for (const request of running) {
    const end = () => running.delete(request);
    request.then(end, end);
  }
  const retry = async (error: unknown): Promise<void> => {
    if (!(await retries.canRetry(error))) return;
    // The store skips requests that are still running. If one of them fails later, it is retried
    // too, without delaying the start.
    Promise.all(running).catch(retry);
    await getConfigData(store, retries);
  };
  await Promise.all(running).catch(retry);
}

/**
 * Refreshes that data while the app runs. The store reports failures, and the next refresh makes up
 * for them.
 */
export function refreshConfigData(store: RootStore): void {
  for (const request of serviceConfiguration(store)) request.catch(() => undefined);
}
