import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { observer } from 'mobx-react-lite';
import { Platform } from 'react-native';
import { colors } from '@/foundation/colors';
import {
  type RootParams,
  SCREEN_MODAL_LOCATION_SEARCH,
  SCREEN_MODAL_NICKNAME_EDIT,
  SCREEN_SIGNIN_NAVIGATOR,
  SCREEN_TAB_NAVIGATOR,
} from '@/foundation/routes';
import { restoreFocus } from '@/navigation/restoreFocus';
import { useStore } from '@/stores/root';
import { guardScreen } from './ScreenBoundary';
import { useScreens } from './useScreens';

const Stack = createNativeStackNavigator<RootParams>();

const names = <Screens extends object>(screens: Screens) =>
  Object.keys(screens) as (keyof Screens & keyof RootParams)[];

/** The root navigator, with the app's screens or, without a signed-in user, the sign-in. */
export const RootNvigator = observer(function RootNvigator() {
  const { AuthStore, DataStore } = useStore();
  const screens = useScreens(AuthStore.isSignIn);
  const fromSide = DataStore.isRtlMode ? 'slide_from_left' : 'slide_from_right';
  const modalOptions: Partial<Record<keyof RootParams, NativeStackNavigationOptions>> = {
    [SCREEN_MODAL_LOCATION_SEARCH]: { animation: fromSide },
    [SCREEN_MODAL_NICKNAME_EDIT]: { animation: fromSide },
  };
  if (AuthStore.isSignIn && !screens) return null;
  return (
    <Stack.Navigator
      screenLayout={guardScreen}
      screenListeners={restoreFocus}
      screenOptions={{
        // Native headers overlap the page and differ in height, so pages render their own.
        headerShown: false,
        contentStyle: { backgroundColor: colors.$white },
        // From iOS 26 on, the default goes back on any swipe to the right, also on a map or a slider.
        fullScreenGestureEnabled: false,
        // See `CustomStatusBar`. Android's are set by React Native.
        statusBarStyle: Platform.OS === 'ios' ? 'dark' : undefined,
      }}
    >
      {AuthStore.isSignIn && screens ? (
        <>
          <Stack.Group screenOptions={{ animation: fromSide }}>
            <Stack.Screen name={SCREEN_TAB_NAVIGATOR} getComponent={screens.tabNavigator} />
            {screens.pushedRoutes.map((name) => (
              <Stack.Screen
                key={name}
                name={name}
                component={screens.PushedScreen}
                options={screens.ownOptions[name]}
              />
            ))}
          </Stack.Group>
          <Stack.Group
            screenOptions={{
              animation: 'slide_from_bottom',
              gestureEnabled: false,
            }}
          >
            {names(screens.modalScreens).map((name) => (
              <Stack.Screen
                key={name}
                name={name}
                getComponent={screens.modalScreens[name]}
                options={modalOptions[name]}
              />
            ))}
          </Stack.Group>
        </>
      ) : (
        <Stack.Screen
          name={SCREEN_SIGNIN_NAVIGATOR}
          getComponent={() =>
            (require('../signin/SigninNvigator') as typeof import('../signin/SigninNvigator'))
              .SigninNvigator
          }
        />
      )}
    </Stack.Navigator>
  );
});
