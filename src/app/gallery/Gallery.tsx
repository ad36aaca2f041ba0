import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { navigationRef } from '@/navigation/handle';
import { initializeStore } from '@/stores/root';
import { fontFamilies } from '@/ui/basic/fonts';
import { ToastMessage } from '@/ui/toast/ToastMessage';
import { GestureRoot } from '@/ui/window/GestureRoot';
import { Contents } from './Contents';
import { pages } from './pages';

const Stack = createNativeStackNavigator();
const CONTENTS = 'Gallery';

/** `/?gallery=Name&key=5` opens a page with parameters, `/?gallery` the list of pages. */
function initialState() {
  const address = new URLSearchParams(globalThis.location?.search);
  const asked = address.get('gallery') ?? '';
  address.delete('gallery');
  const params = Object.fromEntries(
    [...address].map(([name, value]) => [name, Number(value) || value]),
  );
  const routes: { name: string; params?: object }[] = [{ name: CONTENTS }];
  if (asked in pages) routes.push({ name: asked, params });
  return { index: routes.length - 1, routes };
}

/** Shows every component in its states, without the service and without signing in. */
export function Gallery() {
  // Videos load only in the foreground. Otherwise the app's start sets this state.
  useEffect(() => initializeStore().DataStore.setAppStateVisible('active'), []);
  return (
    <SafeAreaProvider>
      <GestureRoot style={{ flex: 1 }}>
        <ToastMessage>
          <NavigationContainer ref={navigationRef} initialState={initialState()}>
            <Stack.Navigator
              screenOptions={{
                animation: 'none',
                contentStyle: { backgroundColor: colors.$white },
                headerTintColor: colors.$black,
                headerTitleStyle: { fontFamily: fontFamilies.medium, fontSize: 18 },
              }}
            >
              <Stack.Screen name={CONTENTS} component={Contents} />
              {Object.entries(pages).map(([name, getComponent]) => (
                <Stack.Screen key={name} name={name} getComponent={getComponent} />
              ))}
            </Stack.Navigator>
          </NavigationContainer>
        </ToastMessage>
      </GestureRoot>
    </SafeAreaProvider>
  );
}
