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

/**
 * The stores of each tab's records. They are emptied before a retry, since a record that can't be
 * rendered would fail again.
 */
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

// Defined once: a new function would re-render all tabs.
const guardTab = ({ route, children }: TabLayoutProps) => (
  <GuardedTab route={route}>{children}</GuardedTab>
);

/** The main tabs. While they are mounted, links from outside are opened. */
export const TabNavigator = observer(function TabNavigator() {
  const { DataStore } = useStore();
  const isBarHidden = DataStore.isHideBottomTab;
  useBarBelowToasts(isBarHidden ? 0 : BAR_HEIGHT);
  useLinks();
  // A new member who has just chosen an activity first sees its products.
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
