import * as SplashScreen from 'expo-splash-screen';
import { autorun } from 'mobx';
import { useEffect, useState } from 'react';
import { AppState } from 'react-native';
import { readSaved } from '@/foundation/saved';
import { STORAGE_KEY_USER_INFO } from '@/foundation/storageKeys';
import { initializeTrack } from '@/foundation/tracking/tracking';
import { markUnsaved } from '@/navigation/interruptions';
import { loadBrands } from '@/stores/data/loadBrands';
import { useStore } from '@/stores/root';
import { getRemoteConfig, refreshConfigData } from '../start/configuration';
import { wait } from '../start/retries';
import { reportLaunch, startApp } from '../start/startApp';
import { loadScreens } from './useScreens';

const CONFIGURATION_AGE = 600_000;
const TOKEN_CHECK = 60_000;

/** Starts the app, and then refreshes its configuration and the access token regularly. */
export function useStart() {
  const store = useStore();
  const { AuthStore, DataStore, MessageStore } = store;
  const { isSignIn } = AuthStore;
  const [isInitialized, setIsInitialized] = useState(false);
  const [isFirstLaunch, setIsFirstLaunch] = useState(false);

  useEffect(() => {
    const start = async () => {
      SplashScreen.hideAsync().catch(() => undefined);
      // Preloads the screens for a user who was signed in.
      if (await readSaved(STORAGE_KEY_USER_INFO)) loadScreens();
      DataStore.setAppStateVisible(AppState.currentState);
      await initializeTrack((link) => DataStore.setDeferredDeeplink(link));
      const onForcedUpdate = () => setIsInitialized(true);
      const launch = await startApp({ store, wait, onForcedUpdate });
      setIsInitialized(true);
      setIsFirstLaunch(launch.isFirstLaunch);
      reportLaunch(launch.isFirstLaunch);
    };
    start();
  }, [store, DataStore]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: signing in or out begins a new count
  useEffect(() => {
    const timer = setInterval(() => {
      getRemoteConfig(store, () => setIsInitialized(true));
      refreshConfigData(store);
      loadBrands(store);
    }, CONFIGURATION_AGE);
    return () => clearInterval(timer);
  }, [store, isSignIn]);

  // The configuration may end the session, which would cancel messages that are being sent.
  useEffect(() => {
    let endSending: (() => void) | undefined;
    const stop = autorun(() => {
      endSending?.();
      endSending = MessageStore.isSending ? markUnsaved('messages') : undefined;
    });
    return () => {
      stop();
      endSending?.();
    };
  }, [MessageStore]);

  useEffect(() => {
    let last = AppState.currentState;
    const subscription = AppState.addEventListener('change', async (state) => {
      const isBack = last !== 'active' && state === 'active';
      last = state;
      // Maps and videos stay paused until then.
      if (isBack) await AuthStore.freshenToken();
      // The app may have gone to the background again meanwhile.
      if (state === last) DataStore.setAppStateVisible(state);
    });
    const timer = isSignIn ? setInterval(AuthStore.freshenToken, TOKEN_CHECK) : undefined;
    return () => {
      subscription.remove();
      clearInterval(timer);
    };
  }, [AuthStore, DataStore, isSignIn]);

  return { isInitialized, isFirstLaunch, closeFirstLaunch: () => setIsFirstLaunch(false) };
}
