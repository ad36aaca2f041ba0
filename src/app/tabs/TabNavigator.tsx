import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { observer } from 'mobx-react-lite';
import { type ReactElement, useRef, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomText } from '@/components/basic/CustomText';
import { Icon } from '@/components/basic/Icon';
import { labels } from '@/components/basic/labels';
import { useBarBelowToasts } from '@/components/toast/bars';
import { colors } from '@/foundation/colors';
import {
  SCREEN_COMMUNITY,
  SCREEN_HOME,
  SCREEN_MESSAGE,
  SCREEN_MY_PROFILE,
  SCREEN_PRODUCT,
  type TabParams,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { emptyForReload } from '@/stores/auth/nextUser';
import { useStore } from '@/stores/root';
import { useLinks } from '../links/useLinks';
import { ScreenBoundary } from '../root/ScreenBoundary';
import { tabNames, tabs } from './tabs';
import { UnreadBadge, useUnread } from './UnreadBadge';

/** Icons and labels, without what the phone needs below them. */
const BAR_HEIGHT = 60;

const Tab = createBottomTabNavigator<TabParams>();

/** Where a tab's records stand: one that can't be drawn would break the next try too. */
const sources = {
  [SCREEN_HOME]: ['HomeStore'],
  [SCREEN_PRODUCT]: ['ProductStore'],
  [SCREEN_COMMUNITY]: ['FeedStore', 'CrewStore'],
  [SCREEN_MESSAGE]: [],
  [SCREEN_MY_PROFILE]: [],
} as const;

function GuardedTab({ name, children }: { name: keyof TabParams; children: ReactElement }) {
  const store = useStore();
  return (
    <ScreenBoundary onPressAgain={() => emptyForReload(store, sources[name])}>
      {children}
    </ScreenBoundary>
  );
}

/** The five tabs. While they are there, links from outside find their way into the app. */
export const TabNavigator = observer(function TabNavigator() {
  const { DataStore } = useStore();
  const unread = useUnread();
  const pressTab = useTabPress();
  const { bottom } = useSafeAreaInsets();
  useBarBelowToasts(DataStore.isHideBottomTab ? 0 : BAR_HEIGHT);
  useLinks();
  // Whoever has just chosen an activity sees its products first.
  const [initialTab] = useState<keyof TabParams>(() =>
    DataStore.abTestTypeActivity === 1 && DataStore.onboardingActivityId > -1
      ? SCREEN_PRODUCT
      : SCREEN_HOME,
  );
  return (
    <Tab.Navigator
      initialRouteName={initialTab}
      screenLayout={({ route, children }) => <GuardedTab name={route.name}>{children}</GuardedTab>}
      screenOptions={{
        headerShown: false,
        headerTitle: '',
        headerTransparent: true,
        tabBarStyle: {
          height: BAR_HEIGHT + bottom,
          paddingTop: 3,
          display: DataStore.isHideBottomTab ? 'none' : 'flex',
        },
        tabBarIconStyle: { width: 32, height: 32 },
        tabBarAllowFontScaling: false,
      }}
    >
      {tabNames.map((name) => (
        <Tab.Screen
          key={name}
          name={name}
          getComponent={tabs[name].load}
          listeners={{ tabPress: () => pressTab(name) }}
          options={{
            headerShown: name === SCREEN_MY_PROFILE,
            tabBarAccessibilityLabel: tabLabel(name, unread),
            tabBarLabel: ({ focused }) => <TabLabel name={name} isFocused={focused} />,
            tabBarIcon: ({ focused }) => (
              <View>
                <Icon name={focused ? tabs[name].focusedIcon : tabs[name].icon} size={32} />
                {name === SCREEN_MESSAGE && <UnreadBadge count={unread} />}
              </View>
            ),
          }}
        />
      ))}
    </Tab.Navigator>
  );
});

/** What a screen reader says. */
function tabLabel(name: keyof TabParams, unread: number): string {
  const label = strings[tabs[name].label];
  return name === SCREEN_MESSAGE && unread > 0 ? `${label}, ${labels.unread(unread)}` : label;
}

function TabLabel({ name, isFocused }: { name: keyof TabParams; isFocused: boolean }) {
  return (
    <CustomText
      fontWeight={isFocused ? 'bold' : 'medium'}
      style={{ fontSize: 11, lineHeight: 14, color: isFocused ? colors.$black : colors.$gray50 }}
      props={{ allowFontScaling: false, numberOfLines: 1 }}
    >
      {strings[tabs[name].label]}
    </CustomText>
  );
}

function useTabPress(): (name: keyof TabParams) => void {
  const { UserStore } = useStore();
  const held = useRef<string>(UserStore.lastTabName);
  return (name) => {
    if (name !== held.current) {
      if (name === SCREEN_MESSAGE) trackEvent('click_messagelist');
      trackEvent('select_tab', { type: tabs[name].type });
    }
    held.current = name;
    UserStore.setLastTabName(name);
  };
}
