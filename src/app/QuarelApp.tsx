import { NavigationContainer } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { lazy, Suspense, useRef, useState } from 'react';
import { Platform, useWindowDimensions } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import type { RouteName } from '@/foundation/routes';
import { screenTrack } from '@/foundation/tracking/tracking';
import { navigationRef } from '@/navigation/handle';
import { log } from '@/platform/log';
import { useStore } from '@/stores/root';
import { CustomStatusBar } from '@/ui/basic/CustomStatusBar';
import { ToastMessage } from '@/ui/toast/ToastMessage';
import { GestureRoot } from '@/ui/window/GestureRoot';
import { useLinkSources } from './links/useLinkSources';
import { BlockNotice } from './root/BlockNotice';
import { RootNvigator } from './root/RootNvigator';
import { ShareCopiedToast } from './root/ShareCopiedToast';
import { Splash } from './root/Splash';
import { useDeviceState } from './root/useDeviceState';
import { loadDeferred } from './root/useScreens';
import { useStart } from './root/useStart';

// Not needed for the first screen.
const Notices = lazy(async () => ({ default: (await loadDeferred()).loadNotices() }));
const PushNotification = lazy(async () => ({ default: (await loadDeferred()).loadPush() }));
const WebSocketComponent = lazy(async () => ({ default: (await loadDeferred()).loadSocket() }));

export const QuarelApp = observer(function QuarelApp() {
  const { AuthStore, DataStore } = useStore();
  const { width } = useWindowDimensions();
  const { isInitialized, isFirstLaunch, closeFirstLaunch } = useStart();
  useDeviceState();
  useLinkSources();
  const [isPlayed, setIsPlayed] = useState(false);
  const [hasNavigation, setHasNavigation] = useState(false);
  const isOpen = hasNavigation && isPlayed;

  return (
    <SafeAreaProvider style={Platform.OS === 'android' ? { width: Math.ceil(width) } : undefined}>
      <GestureRoot style={{ flex: 1 }}>
        <ToastMessage>
          <Navigation onReady={() => setHasNavigation(true)}>
            {isPlayed && <CustomStatusBar barStyle="dark-content" />}
            {isInitialized && (Platform.OS !== 'android' || isPlayed) && <RootNvigator />}
            {isInitialized && isPlayed && <BlockNotice />}
            <ShareCopiedToast />
            <Splash
              isReady={isInitialized}
              isPlayed={isPlayed}
              onPlayed={() => setIsPlayed(true)}
            />
          </Navigation>
          {hasNavigation && AuthStore.isSignIn && (
            <Suspense>
              <WebSocketComponent />
            </Suspense>
          )}
          {isOpen && AuthStore.isSignIn && (
            <Suspense>
              <PushNotification />
            </Suspense>
          )}
          {isOpen && (AuthStore.isSignIn || DataStore.isForceUpdate) && (
            <Suspense>
              <Notices isFirstLaunch={isFirstLaunch} closeFirstLaunch={closeFirstLaunch} />
            </Suspense>
          )}
        </ToastMessage>
      </GestureRoot>
    </SafeAreaProvider>
  );
});

/** The navigation container, which reports each screen to the statistics. */
function Navigation({ children, onReady }: { children: React.ReactNode; onReady: () => void }) {
  const last = useRef<string>(undefined);
  const current = () => navigationRef.getCurrentRoute()?.name;
  return (
    <NavigationContainer
      ref={navigationRef}
      documentTitle={{ formatter: () => 'Quarel' }}
      onReady={() => {
        last.current = current();
        onReady();
      }}
      onStateChange={() => {
        const name = current();
        if (!name || name === last.current) return;
        log('Route Change', last.current, name);
        last.current = name;
        screenTrack(name as RouteName);
      }}
    >
      {children}
    </NavigationContainer>
  );
}
