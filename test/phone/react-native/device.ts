// What React Native asks of the phone itself.
import { emit } from '../engine';
import type { NativeLibrary } from '../library';
import { density, fontScale, screenSize, system } from '../settings';
import { tellAppState } from './presentation';
import { nativeDom } from './views';

const constants = (values: object) => ({ getConstants: () => values });

function dimensions() {
  const screen = { ...screenSize(), scale: density, fontScale };
  return { window: screen, screen };
}
window.addEventListener('resize', () => emit('didUpdateDimensions', dimensions()));

document.addEventListener('visibilitychange', () => {
  const isHidden = document.visibilityState === 'hidden';
  // On its way to the background an iPhone's app is first inactive (`handleAppStateDidChange` in
  // RCTAppState.mm).
  if (isHidden && system === 'ios') tellAppState('inactive');
  tellAppState(isHidden ? 'background' : 'active');
});

type Problem = { message: string; isFatal: boolean; stack: object };

export const device: NativeLibrary = {
  modules: {
    PlatformConstants: constants({ reactNativeVersion: {}, Version: 35, osVersion: '18.0' }),
    DeviceInfo: { getConstants: () => ({ Dimensions: dimensions() }) },
    Appearance: { getColorScheme: () => 'light' },
    AppState: constants({ initialAppState: 'active' }),
    SourceCode: constants({ scriptURL: `${location.origin}/index.bundle` }),
    NativeDOMCxx: nativeDom,
    NativeMicrotasksCxx: { queueMicrotask: (act: () => void) => queueMicrotask(act) },
    NativeIdleCallbacksCxx: {
      requestIdleCallback: (act: (deadline: object) => void) =>
        setTimeout(() => act({ didTimeout: false, timeRemaining: () => 50 })),
    },
    // Every flag has its default.
    NativeReactNativeFeatureFlagsCxx: new Proxy(
      {},
      { has: () => true, get: () => () => undefined },
    ),
    ExceptionsManager: {
      // Those that don't close the app stand in the console already.
      reportException: ({ message, isFatal, stack }: Problem) => {
        if (!isFatal) return;
        setTimeout(() => {
          throw new Error(`The app would have been closed: ${message}\n${JSON.stringify(stack)}`);
        });
      },
    },
    // Not part of an iPhone's build: React Native throws when something loads its wrapper.
    PushNotificationManager: undefined,
    // Only exist in development or in older versions.
    NativePerformanceCxx: undefined,
    EXDevLauncher: undefined,
  },
};
