import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { SCREEN_MESSAGE, type TabParams } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import type { TabBarProps } from '@/navigation/createTabNavigator';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { tabs } from './tabs';

/** Height of icons and labels, without the bottom safe area. */
export const BAR_HEIGHT = 60;

type Route = TabBarProps['state']['routes'][number];

/** A press re-renders only the two tabs that change, and a new message only its own tab. */
export function TabBar({ state, navigation }: TabBarProps) {
  const insets = useSafeAreaInsets();
  const noticePress = useTabPress();
  const sides = Math.max(insets.left, insets.right);
  const press = useEvent(({ key, name, params }: Route, isFocused: boolean) => {
    noticePress(name as keyof TabParams);
    // Pressing the current tab scrolls its screen to the top.
    const behavior = { scrollToTop: isFocused, popToTop: isFocused };
    navigation.emit({
      type: 'tabPress',
      target: key,
      canPreventDefault: true,
      data: { behavior },
    });
    // Without its parameters, the tab would lose its filter.
    if (!isFocused) navigation.navigate(name, params);
  });
  return (
    <View
      role="tablist"
      style={[
        styles.bar,
        { height: BAR_HEIGHT + insets.bottom, paddingBottom: insets.bottom },
        sides > 0 && { paddingHorizontal: sides },
      ]}
    >
      {state.routes.map((route, index) => (
        <Tab key={route.key} route={route} isFocused={index === state.index} onPress={press} />
      ))}
    </View>
  );
}

type TabProps = {
  route: Route;
  isFocused: boolean;
  onPress: (route: Route, isFocused: boolean) => void;
};

const Tab = observer(function Tab({ route, isFocused, onPress }: TabProps) {
  const { MessageStore } = useStore();
  const name = route.name as keyof TabParams;
  const { icon, focusedIcon, label } = tabs[name];
  const text = strings[label];
  const unread = name === SCREEN_MESSAGE ? MessageStore.unreadCount : 0;
  return (
    <Pressable
      role="tab"
      aria-selected={isFocused}
      aria-label={unread > 0 ? `${text}, ${labels.unread(unread)}` : text}
      style={styles.tab}
      onPress={() => onPress(route, isFocused)}
    >
      <Icon name={isFocused ? focusedIcon : icon} size={32} />
      <CustomText
        fontWeight={isFocused ? 'bold' : 'medium'}
        style={[styles.label, isFocused && styles.focused]}
        props={{ allowFontScaling: false, numberOfLines: 1 }}
      >
        {text}
      </CustomText>
      {unread > 0 && (
        <View style={styles.corner}>
          <View style={styles.badge}>
            <CustomText style={styles.unread} fontWeight="bold" props={{ allowFontScaling: false }}>
              {unread}
            </CustomText>
          </View>
        </View>
      )}
    </Pressable>
  );
});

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

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    paddingTop: 3,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colors.$gray30,
    backgroundColor: colors.$white,
  },
  tab: { flex: 1, alignItems: 'center', padding: 5 },
  label: { fontSize: 11, lineHeight: 14, color: colors.$gray50 },
  focused: { color: colors.$black },
  // Centred on the icon's upper right corner, whatever the number's width.
  corner: { position: 'absolute', top: 6, left: 0, right: -24, alignItems: 'center' },
  badge: {
    minWidth: 18,
    borderRadius: 9,
    paddingVertical: 1,
    paddingHorizontal: 6,
    alignItems: 'center',
    backgroundColor: colors.$sunrise_orange_60,
  },
  unread: { ...typeScale.detail, color: colors.$txt_primary_2 },
});
