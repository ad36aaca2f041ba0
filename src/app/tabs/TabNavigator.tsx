import { observer } from 'mobx-react-lite';
import { type ReactElement, useState } from 'react';
import {
  SCREEN_COMMUNITY,
  SCREEN_HOME,
  SCREEN_MESSAGE,
  SCREEN_MY_PROFILE,
  SCREEN_PRODUCT,
  type TabParams,
} from '@/foundation/routes';
import { createTabNavigator } from '@/navigation/createTabNavigator';
import { emptyForReload } from '@/stores/auth/nextUser';
import { useStore } from '@/stores/root';
import { useBarBelowToasts } from '@/ui/toast/bars';
import { useLinks } from '../links/useLinks';
import { ScreenBoundary } from '../root/ScreenBoundary';
import { BAR_HEIGHT, TabBar } from './TabBar';
import { tabNames, tabs } from './tabs';

const Tab = createTabNavigator<TabParams>();

/** Where a tab's records stand: one that can't be drawn would break the next try too. */
const sources = {
  [SCREEN_HOME]: ['HomeStore'],
  [SCREEN_PRODUCT]: ['ProductStore'],
  [SCREEN_COMMUNITY]: ['FeedStore', 'CrewStore'],
  [SCREEN_MESSAGE]: [],
  [SCREEN_MY_PROFILE]: [],
} as const;

type TabLayoutProps = { route: { name: keyof TabParams }; children: ReactElement };

function GuardedTab({ route, children }: TabLayoutProps) {
  const store = useStore();
  return (
    <ScreenBoundary onPressAgain={() => emptyForReload(store, sources[route.name])}>
      {children}
    </ScreenBoundary>
  );
}

// Always the same function: another one would draw all tabs anew.
const guardTab = ({ route, children }: TabLayoutProps) => (
  <GuardedTab route={route}>{children}</GuardedTab>
);

/** The five tabs. While they are there, links from outside find their way into the app. */
export const TabNavigator = observer(function TabNavigator() {
  const { DataStore } = useStore();
  const isBarHidden = DataStore.isHideBottomTab;
  useBarBelowToasts(isBarHidden ? 0 : BAR_HEIGHT);
  useLinks();
  // Whoever has just chosen an activity sees its products first.
  const [initialTab] = useState<keyof TabParams>(() =>
    DataStore.abTestTypeActivity === 1 && DataStore.onboardingActivityId > -1
      ? SCREEN_PRODUCT
      : SCREEN_HOME,
  );
  return (
    <Tab.Navigator
      tabBar={(props) => !isBarHidden && <TabBar {...props} />}
      initialRouteName={initialTab}
      screenLayout={guardTab}
    >
      {tabNames.map((name) => (
        <Tab.Screen key={name} name={name} getComponent={tabs[name].load} />
      ))}
    </Tab.Navigator>
  );
});
