import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type NavigationHelpers,
  type NavigationListBase,
  type ParamListBase,
  type TabNavigationState,
  TabRouter,
  type TypedNavigator,
  useNavigationBuilder,
} from '@react-navigation/native';
import { memo, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen, ScreenContainer, type ScreenProps } from 'react-native-screens';
import { afterPaint } from '@/foundation/schedule';

type State = TabNavigationState<ParamListBase>;
/** Only iPhones set it (`CustomStatusBar`). */
type Options = Pick<ScreenProps, 'statusBarStyle'>;
type Events = { tabPress: { data: { behavior: object }; canPreventDefault: true } };
type Navigator = typeof TabScreens;

export type TabBarProps = {
  state: State;
  navigation: NavigationHelpers<ParamListBase, Events>;
};

type TabScreensProps = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  State,
  Options,
  Events,
  unknown
> & { tabBar?: (props: TabBarProps) => ReactNode };

/**
 * Shows one screen at a time above a tab bar. Each is mounted when it is first opened, and stays
 * mounted. (React Navigation's own tabs would mount it before the tab bar responds to the tap.)
 */
function TabScreens({ tabBar, ...props }: TabScreensProps) {
  const { state, descriptors, navigation, render } = useNavigationBuilder<
    State,
    object,
    Record<string, () => void>,
    Options,
    Events
  >(TabRouter, props);
  const current = state.routes[state.index]?.key ?? '';
  return render(
    <View style={styles.whole}>
      <ScreenContainer hasTwoStates style={styles.screens}>
        {state.routes.map(({ key }) => {
          const descriptor = descriptors[key];
          return (
            descriptor && (
              <TabScreen key={key} descriptor={descriptor} isFocused={key === current} />
            )
          );
        })}
      </ScreenContainer>
      {tabBar?.({ state, navigation })}
    </View>,
  );
}

type Descriptor = ReturnType<
  typeof useNavigationBuilder<State, object, Record<string, () => void>, Options, Events>
>['descriptors'][string];

const TabScreen = memo(function TabScreen({
  descriptor,
  isFocused,
}: {
  descriptor: Descriptor;
  isFocused: boolean;
}) {
  // The tab bar responds to a tap at once: a screen that wasn't open before is mounted after the
  // next frame.
  const [isOpened, setIsOpened] = useState(isFocused);
  useEffect(() => {
    if (isFocused && !isOpened) return afterPaint(() => setIsOpened(true));
  }, [isFocused, isOpened]);
  if (!isOpened) return null;
  return (
    // Phones detach hidden screens from the window. Browsers only hide them, so that they keep
    // their sizes.
    <Screen
      activityState={isFocused ? 2 : 0}
      aria-hidden={!isFocused}
      statusBarStyle={descriptor.options.statusBarStyle}
      style={StyleSheet.absoluteFill}
    >
      {descriptor.render()}
    </Screen>
  );
});

export const createTabNavigator = <Params extends ParamListBase>(): TypedNavigator<{
  ParamList: Params;
  NavigatorID: string | undefined;
  State: TabNavigationState<Params>;
  ScreenOptions: Options;
  EventMap: Events;
  NavigationList: NavigationListBase<Params>;
  Navigator: Navigator;
}> => createNavigatorFactory(TabScreens)();

const styles = StyleSheet.create({
  whole: { flex: 1 },
  screens: { flex: 1, overflow: 'hidden' },
});
