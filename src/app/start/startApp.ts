import { restoreSaved, save } from '@/foundation/saved';
import {
  STORAGE_KEY_FIRST_LAUNCH,
  STORAGE_KEY_IS_VISIBLE_MAP_VIEW_HISTORY,
} from '@/foundation/storageKeys';
import {
  oneSignalAddTrigger,
  trackEvent,
  updateConversionValue,
} from '@/foundation/tracking/tracking';
import { loadBrands } from '@/stores/data/loadBrands';
import type { RootStore } from '@/stores/root';
import { runIsolated } from '@/stores/rootOf';
import { getConfigData, getRemoteConfig } from './configuration';
import { createRetries, type Wait } from './retries';
import { restoreSession } from './session';

type Start = {
  store: RootStore;
  wait: Wait;
  /** The app can be shown at once, since only the update notice will be used. */
  onForcedUpdate: () => void;
};

/** Initialises the store: configuration, saved data, and the last session if there was one. */
export async function startApp({
  store,
  wait,
  onForcedUpdate,
}: Start): Promise<{ isFirstLaunch: boolean }> {
  const retries = createRetries(wait);
  let isFirstLaunch = false;
  let isOver = false;
  while (!isOver) {
    const remote = await getRemoteConfig(store, onForcedUpdate);
    await getConfigData(store, retries);
    loadBrands(store);

    const saved = await restoreSaved();
    isFirstLaunch = saved[STORAGE_KEY_FIRST_LAUNCH] === undefined;
    store.CommunityStore.setIsVisibleMapViewHistory(
      remote?.abTestType === 1 && saved[STORAGE_KEY_IS_VISIBLE_MAP_VIEW_HISTORY] !== false,
    );
    isOver = await restoreSession(store, saved, retries).catch(() => true);
  }
  return { isFirstLaunch };
}

export function reportLaunch(isFirstLaunch: boolean): void {
  runIsolated(() =>
    trackEvent('app_launch', { first_app_launch: isFirstLaunch ? 'true' : 'false' }),
  );
  if (!isFirstLaunch) return;
  save(STORAGE_KEY_FIRST_LAUNCH, false);
  runIsolated(
    () => updateConversionValue(0),
    () => oneSignalAddTrigger('app_launch', 'first_app_launch'),
  );
}
